using System.Diagnostics;

namespace Fennow.Bench;

/// <summary>Runs an action until its figures are steady and prints time and memory for one call.</summary>
internal static class Measure
{
    private const int Rounds = 15;
    private static readonly TimeSpan roundLength = TimeSpan.FromMilliseconds(100);

    /// <returns>The microseconds of one call.</returns>
    public static double Print(string name, Action action)
    {
        var calls = CallsPerRound(action);
        var microseconds = new double[Rounds];
        var bytes = 0L;
        for (var round = 0; round < Rounds; round++)
        {
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var time = Time(action, calls);
            bytes = (GC.GetAllocatedBytesForCurrentThread() - allocated) / calls;
            microseconds[round] = time.TotalMicroseconds / calls;
        }

        // The median: other programs on the machine only disturb single rounds.
        Array.Sort(microseconds);
        Console.WriteLine($"{name,-40} {microseconds[Rounds / 2],10:0.000} µs {bytes,8} bytes");
        return microseconds[Rounds / 2];
    }

    // Doubling also gives the runtime the calls that it wants to see before it optimises.
    private static int CallsPerRound(Action action)
    {
        var calls = 1;
        while (Time(action, calls) < roundLength)
        {
            calls *= 2;
        }

        return calls;
    }

    private static TimeSpan Time(Action action, int calls)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < calls; i++)
        {
            action();
        }

        return Stopwatch.GetElapsedTime(start);
    }
}
