using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Values;

/// <summary>Arithmetic within bounds.</summary>
public static class NumberUtility
{
    /// <summary>Mirrors the number between the bounds, which map onto each other.</summary>
    public static float ReverseNumberWithinRange(float number, float min, float max)
    {
        if (number >= min && number <= max)
        {
            return min + max - number;
        }

        GameEngine.Platform.Log.Error($"Number exceed expected range of [{min}-{max}].");
        return number;
    }
}
