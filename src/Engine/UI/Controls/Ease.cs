namespace Fennow.Engine.UI;

/// <summary>How something gets from 0 to 1 while its time does: the three ways in which everything here moves.</summary>
public static class Ease
{
    /// <summary>Overshoots by 8 %.</summary>
    private const float Spring = 1.506f;

    /// <summary>Fast at first, then softly to its place.</summary>
    public static float Out(float time) => 1 - MathF.Pow(1 - time, 3);

    /// <summary>Slow at first, for what leaves.</summary>
    public static float In(float time) => time * time * time;

    /// <summary>A little too far and back.</summary>
    public static float Back(float time)
    {
        var rest = time - 1;
        return 1 + ((Spring + 1) * rest * rest * rest) + (Spring * rest * rest);
    }
}
