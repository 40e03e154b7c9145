using System.Diagnostics;

namespace Fennow.Engine;

/// <summary>The machine's own time.</summary>
public sealed class SystemClock : FrameClock
{
    private readonly Stopwatch sinceStart = Stopwatch.StartNew();

    public override double RealTime => sinceStart.Elapsed.TotalSeconds;

    public override long Epoch => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    protected override double LongestFrame => 1 / 3d;
}
