using System.Diagnostics;
using Fennow.Game.Tests.Monkeys;

namespace Fennow.Bench;

/// <summary>Lets a new and an advanced player press anything at all, and tells what breaks and which screens they never reach.</summary>
internal static class MonkeyBench
{
    private const double SecondsPerSeed = 20 * 60;

    /// <param name="arguments">How many seeds, and the first.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string[] arguments)
    {
        if (!Seeds.TryRead(arguments, out var count, out var firstSeed) || arguments.Length > 2)
        {
            Console.Error.WriteLine("Usage: ./bench monkey COUNT FIRST-SEED");
            return 1;
        }

        var verdicts = Seeds.Play(count, firstSeed, seed =>
        {
            var began = Stopwatch.GetTimestamp();
            var verdict = MonkeyRun.Play(seed, SecondsPerSeed);
            Console.WriteLine($"seed {seed}: {verdict.Seconds / 60:0.0} min in {Stopwatch.GetElapsedTime(began).TotalSeconds:0} s, {verdict.Reached.Count} screens{(verdict.Failure is null ? "" : $", fails\n{verdict.Failure}")}");
            return verdict;
        });

        var unreached = verdicts.SelectMany(static verdict => verdict.Unreached).Distinct().Except(verdicts.SelectMany(static verdict => verdict.Reached));
        var failures = verdicts.Count(static verdict => verdict.Failure is not null);
        Console.WriteLine($"{count} seeds, {2 * verdicts.Sum(static verdict => verdict.Seconds) / 3600:0.0} hours of play, {failures} failures");
        Console.WriteLine($"never reached: {string.Join(", ", unreached.Order())}");
        return failures == 0 ? 0 : 1;
    }
}
