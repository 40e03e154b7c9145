namespace Fennow.Engine;

/// <summary>A clock whose game time moves on once a frame, however often it is read in between.</summary>
public abstract class FrameClock : IClock
{
    private double lastFrameBegan;

    public double FrameTime { get; private set; }

    public double RealFrameTime { get; private set; }

    public double GameTime { get; private set; }

    public abstract double RealTime { get; }

    public abstract long Epoch { get; }

    /// <summary>How fast game time runs beside real time; 0 stops the game.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>Whether the machine has slept, or held the program, since the frame before.</summary>
    internal bool HasSlept { get; private set; }

    /// <summary>Longer than any frame takes by itself.</summary>
    protected virtual double LongestStall => double.PositiveInfinity;

    /// <summary>A frame never stands for more, so that a stalled machine does not make the game leap.</summary>
    protected virtual double LongestFrame => double.PositiveInfinity;

    internal void BeginFrame()
    {
        var now = RealTime;
        HasSlept = now - lastFrameBegan > LongestStall;
        RealFrameTime = Math.Min(now - lastFrameBegan, LongestFrame);
        FrameTime = RealFrameTime * TimeScale;
        GameTime += FrameTime;
        lastFrameBegan = now;
    }
}
