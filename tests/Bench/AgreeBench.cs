using System.Diagnostics;
using Fennow.Game.Tests.Match.Agreement;

namespace Fennow.Bench;

/// <summary>Plays scripted matches of two games in each of the referee's ways and as two processes, and tells where the games disagree.</summary>
internal static class AgreeBench
{
    /// <summary>The subject under which this program plays one of the two games.</summary>
    public const string LonePlayer = "lone-player";

    private const string Apart = "apart";

    /// <summary>Matches of two processes that run side by side. They wait more than they work, but together keep the machine busy.</summary>
    private const int MatchesApart = 8;

    private static readonly string[] allWays = [.. Referee.Ways.Keys, Apart];

    /// <param name="arguments">How many seeds, and the first. With a way behind them, only that is played, and a single seed is told command by command.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string[] arguments)
    {
        var ways = arguments.Skip(2).ToList();
        if (!Seeds.TryRead(arguments, out var count, out var firstSeed) || !ways.TrueForAll(allWays.Contains))
        {
            Console.Error.WriteLine($"Usage: ./bench agree COUNT FIRST-SEED [{string.Join('|', allWays)}]");
            return 1;
        }

        List<Verdict> all = [];
        foreach (var way in ways.Count > 0 ? ways : [.. allWays])
        {
            all.AddRange(Play(way, count, firstSeed, trace: count == 1 && ways.Count > 0 ? Console.WriteLine : null));
        }

        var unused = Referee.CardsAndAbilities().Except(all.SelectMany(static verdict => verdict.Used));
        Console.WriteLine($"never used: {string.Join(", ", unused.DefaultIfEmpty("none"))}");
        return all.TrueForAll(static verdict => verdict.Failure is null) ? 0 : 1;
    }

    private static Verdict[] Play(string way, int count, int firstSeed, Action<string>? trace)
    {
        var verdicts = Seeds.Play(count, firstSeed, seed =>
        {
            var verdict = way == Apart ? ApartMatch.Judge(seed, StartOf, trace) : Referee.Judge(way, seed, trace);
            if (verdict.Failure is { } failure)
            {
                Console.WriteLine($"{way}, seed {seed}, {failure}");
            }

            return verdict;
        }, way == Apart ? MatchesApart : null);

        Console.WriteLine($"{way}: {count} matches, {verdicts.Sum(static verdict => verdict.Turns)} turns, "
            + $"{verdicts.Sum(static verdict => verdict.Actions)} actions, {verdicts.Sum(static verdict => verdict.Rests)} rests, {verdicts.Sum(static verdict => verdict.Corrections)} corrections, "
            + $"{verdicts.Count(static verdict => verdict.Failure is not null)} failures");
        return verdicts;
    }

    private static ProcessStartInfo StartOf(string[] player) => new(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], LonePlayer, .. player]);
}
