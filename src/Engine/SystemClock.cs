using System.Diagnostics;

namespace Fennow.Engine;

/// <summary>The machine's own time.</summary>
public sealed class SystemClock : FrameClock
{
    private readonly Stopwatch sinceStart = Stopwatch.StartNew();

    public override double RealTime => sinceStart.Elapsed.TotalSeconds;

#pragma warning disable RS0030 // The one place that reads the date from the machine.
    public override long Epoch => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
#pragma warning restore RS0030

    protected override double LongestFrame => 1 / 3d;
}
