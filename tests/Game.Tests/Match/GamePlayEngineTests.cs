/*
 * Checks how GamePlayEngine registers modules and takes them through initializing, enabling and
 * disabling. Two Slow modules write to one shared list, whose order shows whether one waits for
 * the other.
 */
using System.Collections;
using Fennow.Game.Match;

namespace Fennow.Game.Tests.Match;

public sealed class GamePlayEngineTests
{
    private interface IFirst : IBaseGameplayModule;

    private interface ISecond : IBaseGameplayModule;

    [Fact]
    public void Modules_are_found_by_their_interface_and_go_one_after_the_other_also_past_one_that_fails()
    {
        using var game = new TestGame();
        var engine = new GamePlayEngine();
        List<string> steps = [];
        var (first, second) = (new Slow("first", steps), new Slow("second", steps));
        engine.Add<IFirst>(first);
        Assert.Throws<KeyNotFoundException>(GamePlayEngine.Module<ISecond>);
        // The refused module is not lost: it is added under its own interface next.
        Assert.Throws<ArgumentException>(() => engine.Add<IFirst>(second));
        engine.Add<ISecond>(second);

        game.Run(until: game.Platform.Tasks.Start(engine.InitializeModules()));
        game.Run(until: game.Platform.Tasks.Start(engine.EnableModules()));

        Assert.Same(second, GamePlayEngine.Module<ISecond>());
        Assert.Equal(["first begins", "first ends", "second begins", "second ends"], steps);
        // The first module failed to initialize, yet the steps show that it was still enabled and
        // did not hold up the second.
        Assert.Equal((true, true, true), (first.HasInitilizationError, second.InitSuccess, second.IsEnable));
        engine.Disable();
        Assert.False(second.IsEnable);
    }

    private sealed class Slow(string name, List<string> steps) : BaseGameplayModule, IFirst, ISecond
    {
        public override string Id => name;

        protected override IEnumerator Initialize_Internal()
        {
            // An iterator runs only when stepped, so the exception arises while the engine runs
            // the task, not when it asks for the enumerator.
            yield return name == "first" ? throw new InvalidOperationException("It has no configuration.") : null;
        }

        protected override IEnumerator OnEnable()
        {
            steps.Add($"{name} begins");
            // Leaves a gap in which a module enabled in parallel would write its own step.
            yield return null;
            steps.Add($"{name} ends");
        }
    }
}
