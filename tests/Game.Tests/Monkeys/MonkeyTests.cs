namespace Fennow.Game.Tests.Monkeys;

/// <summary>The beginning of some runs of <c>./bench monkey</c>.</summary>
public sealed class MonkeyTests
{
    [ParallelTheory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_players_press_the_game_holds(int seed)
    {
        var verdict = MonkeyRun.Play(seed, seconds: 60);

        Assert.True(verdict.Failure is null, verdict.Failure);
    }
}
