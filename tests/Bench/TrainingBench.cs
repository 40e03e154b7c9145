using Fennow.Game.Tests.Match.Ai;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;

namespace Fennow.Bench;

/// <summary>How often the easy bot wins each training battle with a new player's deck: <c>./bench training COUNT</c>.</summary>
internal static class TrainingBench
{
    private const int UsualCount = 100;

    public static void Run(string[] arguments)
    {
        var count = arguments is [var given, ..] && int.TryParse(given, out var number) && number > 0 ? number : UsualCount;
        foreach (var battle in new[] { Training_Battle_1, Training_Battle_2, Training_Battle_3 })
        {
            using var league = new BotLeague();
            List<BotMatch> matches = [.. Enumerable.Range(0, count).Select(seed => league.PlayTraining(battle, seed))];
            var turns = Measure.Median(matches.Select(static match => match.OwnTurns));
            Console.WriteLine($"{battle}: {matches.Count(static match => match.LeftWins)} of {count} won, half of them within {turns} own turns");
            foreach (var failed in matches.Where(static match => match.Failure is not null))
            {
                Console.WriteLine($"seed {failed.Pairing.Seed} failed: {failed.Failure}");
                Environment.ExitCode = 1;
            }
        }
    }
}
