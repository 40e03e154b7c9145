namespace Fennow.Engine;

/// <summary>How something gets from 0 to 1 while its time does: the few ways in which everything here moves.</summary>
public static class Ease
{
    /// <summary>Overshoots by 8 %.</summary>
    private const float Spring = 1.506f;

    /// <summary>Fast at first, then softly to its place.</summary>
    public static float Out(float time) => 1 - MathF.Pow(1 - time, 3);

    /// <summary>Slow at first, for what leaves.</summary>
    public static float In(float time) => time * time * time;

    /// <summary>Starts and ends gently, and rests before 0 and after 1.</summary>
    public static float Smooth(float time)
    {
        time = Math.Clamp(time, 0, 1);
        return time * time * (3 - (2 * time));
    }

    /// <summary>0 up to one value, 1 from the other on, and smooth between them.</summary>
    public static float Step(float from, float to, float value) => Smooth((value - from) / (to - from));

    /// <summary>A little too far and back.</summary>
    public static float Back(float time) => Back(time, Spring);

    /// <param name="spring">How far too far: 1.5 is 8 %, 1.7 is 10 %.</param>
    public static float Back(float time, float spring)
    {
        var rest = 1 - time;
        return 1 + (rest * rest * (spring - ((spring + 1) * rest)));
    }
}
