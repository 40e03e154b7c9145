using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Fennow.Engine;

/// <summary>The machine's own time. It goes on while the machine sleeps, as that of the services does.</summary>
public sealed class SystemClock : FrameClock
{
    // The clocks that count a sleep too. The stopwatch does so on Windows alone.
    private const int LinuxBootTime = 7;
    private const int MacMonotonic = 6;

    private readonly double start = Now();

    public override double RealTime => Now() - start;

#pragma warning disable RS0030 // The one place that reads the date from the machine.
    public override long Epoch => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
#pragma warning restore RS0030

    protected override double LongestFrame => 1 / 3d;

    protected override double LongestStall => 60;

    private static double Now()
    {
        if (OperatingSystem.IsWindows())
        {
            return Stopwatch.GetElapsedTime(0).TotalSeconds;
        }

        _ = ReadClock(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out var time);
        return time.Seconds + (time.Nanoseconds / 1e9);
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Time time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Time
    {
        public readonly nint Seconds;
        public readonly nint Nanoseconds;
    }
}
