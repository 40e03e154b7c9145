namespace Fennow.Engine.World;

/// <summary>Shares from 0 to 1 that start and end gently.</summary>
public static class Shares
{
    public static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - (2 * share));
    }

    /// <summary>0 up to one value, 1 from the other on.</summary>
    public static float Step(float from, float to, float value) => Smooth((value - from) / (to - from));
}
