using System.Diagnostics;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Tests.Match.Agreement;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Bench;

/// <summary>What a calm match of two games costs at 60 frames a second, without a window and with the room in memory.</summary>
internal static class MatchBench
{
    private const int WarmUps = 4;
    private const int Matches = 9;
    private const int IdleFrames = 20 * 60;

    /// <param name="arguments">With a number, many matches in one run are measured instead.</param>
    public static void Run(string[] arguments)
    {
        if (arguments is [var given] && int.TryParse(given, out var matches))
        {
            EveningBench.Run(matches);
            return;
        }

        var costs = Enumerable.Range(1, WarmUps + Matches).Select(Play).ToList()[WarmUps..];
        Console.WriteLine($"A match with both games, from the click on \"battle\" to its end (medians of {Matches}):");
        Console.WriteLine($"  {Measure.Median(costs.Select(static cost => cost.Frames))} frames, {Measure.Median(costs.Select(static cost => cost.Commands))} commands, "
            + $"{Measure.Median(costs.Select(static cost => cost.Time)).TotalSeconds:0.00} s (target 1), {Measure.Median(costs.Select(static cost => cost.Bytes)) / 1e6:0.0} MB");
        PrintIdleFrames();
    }

    private static (int Frames, int Commands, TimeSpan Time, long Bytes) Play(int seed)
    {
        using var match = new ScriptedMatch(seed);
        var (began, clockBefore, bytesBefore) = (Stopwatch.GetTimestamp(), match.Now, GC.GetAllocatedBytesForCurrentThread());
        match.Begin();

        var commands = 0;
        match.Sides[0].Module<ICommandModule>().CommandComplete += entry => commands += entry.Dto is PingCommandDto ? 0 : 1;
        while (!match.IsOver)
        {
            match.RunFrame();
            if (match.IsAtRest)
            {
                match.Act();
            }
        }

        return ((int)((match.Now - clockBefore) * 60), commands, Stopwatch.GetElapsedTime(began), GC.GetAllocatedBytesForCurrentThread() - bytesBefore);
    }

    private static void PrintIdleFrames()
    {
        using var match = new ScriptedMatch(seed: 1);
        match.Begin();
        var game = match.Sides.First(static side => side.MayAct).Game;
        game.Run(seconds: 8);

        var frames = Enumerable.Range(0, IdleFrames).Select(_ => (Bytes: game.RunMeasuredFrame(), Time: game.TimeOfLastFrame)).ToList();
        Console.WriteLine($"A frame of one game in which nothing happens (medians of {IdleFrames}):");
        Console.WriteLine($"  {Measure.Median(frames.Select(static frame => frame.Time)).TotalMicroseconds:0.0} µs (target 20), {Measure.Median(frames.Select(static frame => frame.Bytes))} bytes; "
            + $"{frames.Count(static frame => frame.Bytes > 0)} of them allocate, {frames.Sum(static frame => frame.Bytes)} bytes together");
    }
}
