/*
 * Plays seeded matches through Referee.Judge and expects a verdict without failure, then plays one
 * seed twice to show that a way and a seed are enough to repeat a match.
 */
namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>A few of the matches of <c>./bench agree</c>.</summary>
public sealed class AgreementTests
{
    [ParallelTheory]
    [InlineData("calm", 1)]
    [InlineData("calm", 2)]
    [InlineData("slow", 3)]
    [InlineData("slow", 4)]
    [InlineData("slow", 3004)]
    [InlineData("slow", 20087)]
    [InlineData("late", 1)]
    [InlineData("late", 2)]
    [InlineData("cut", 5)]
    [InlineData("cut", 6)]
    public void Two_games_agree_through_a_whole_match(string way, int seed)
    {
        var verdict = Referee.Judge(way, seed);

        Assert.True(verdict.Failure is null, verdict.Failure);
        // Agreement proves little if hardly anything was played: 20 turns need at least 21
        // actions.
        Assert.True(verdict.Actions > verdict.Turns, $"{verdict.Actions} actions in {verdict.Turns} turns");
    }

    [Fact]
    public void A_seed_repeats_exactly()
    {
        // The traces are compared in order, with the match time that begins each line.
        List<string> first = [], second = [];

        Referee.Judge("cut", seed: 7, first.Add);
        Referee.Judge("cut", seed: 7, second.Add);

        // The log also tells of the services' pushes, which travel in real time.
        Assert.Equal(first.Where(IsPlay), second.Where(IsPlay));

        static bool IsPlay(string line) => !line.Contains(" logs ");
    }
}
