using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Samples.Spells;

namespace Fennow.Game.Tests.Presentation.Effects;

/// <summary>The shipped looks, on the stage of the spells' sample.</summary>
public sealed class LookTests : IDisposable
{
    private const double FrameTime = 1 / 30d;

    private readonly TestGame game = TestGame.WithBuiltContent();
    private readonly SpellStage stage;

    public LookTests()
    {
        stage = new SpellStage(game.Platform, new LocalMatch(LocalMatch.First));
        game.Run(until: game.Platform.Tasks.Start(stage.Initialize()));
    }

    private static SceneObject Container => GameEngine.Module<IVfxModule>().Container;

    [Theory]
    [InlineData(EActKind.Card)]
    [InlineData(EActKind.Ability)]
    [InlineData(EActKind.Attack)]
    public void Each_shows_something_within_its_time_and_leaves_nothing_behind(EActKind kind)
    {
        Assert.All(stage.Acts.Where(act => act.Kind == kind), act =>
        {
            var (timing, seen) = Play(act);
            game.Run(frames: 30, seconds: 0.1);

            Assert.False(timing.IsTooSlow, $"It takes {timing.Held:0.00} s.");
            Assert.Contains(seen, static name => !IsGathering(name) && !name.StartsWith("medals/", StringComparison.Ordinal));
            Assert.DoesNotContain(Shown(), static vfx => vfx.VfxArgs.PlayOnce || vfx.IsDisposed);
        });
        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Warning);
    }

    [Theory]
    [InlineData("SunBolt", "medals/SunBolt FX_Bolt_Sun FX_Impact_Sun", "medals/SunBolt FX_Bolt_Sun FX_Impact_Sun")]
    [InlineData("FireTrap", "medals/FireTrap FX_TrapLay FX_Trap_Fire", "FX_TrapLay")]
    [InlineData("DeadlyGuard", "medals/DeadlyGuard FX_Buff", "")]
    [InlineData("StunningGuard", "medals/StunningGuard FX_Buff", "")]
    [InlineData("Amnesia", "medals/Amnesia FX_Curse", "FX_Curse")]
    [InlineData("BrainShockTrap", "medals/BrainShockTrap FX_TrapLay FX_Trap_Lightning", "medals/BrainShockTrap FX_TrapLay")]
    public void The_opponent_sees_nothing_that_gives_a_secret_away(string name, string own, string opponents)
    {
        var act = stage.Acts.First(act => act.Name == name);

        Assert.Equal(own, string.Join(' ', Play(act).Seen.Where(static name => !IsGathering(name))));
        stage.IsOpponents = true;
        Assert.Equal(opponents, string.Join(' ', Play(act).Seen.Where(static name => !IsGathering(name))));
    }

    [Fact]
    public void A_card_that_is_aimed_at_two_tiles_has_one_icon() =>
        Assert.Single(Play(stage.Acts.First(static act => act.Name == "DuzevaShove")).Seen, "medals/DuzevaShove");

    public void Dispose() => game.Dispose();

    private static bool IsGathering(string name) => name.StartsWith("FX_Gather_", StringComparison.Ordinal);

    /// <summary>Without the motes at the portals, which come and go by themselves.</summary>
    private static List<VfxObject> Shown()
    {
        List<VfxObject> all = [];
        Container.GetAll(all);
        return all.FindAll(static vfx => !vfx.VfxId.Name.StartsWith("FX_Portal_", StringComparison.Ordinal));
    }

    private (ActTiming Timing, List<string> Seen) Play(Act act)
    {
        game.Run(until: game.Platform.Tasks.Start(stage.Prepare(act)));
        List<VfxObject> seen = [];
        var timing = ActTiming.Of(stage, act, FrameTime, () =>
        {
            game.Run(seconds: FrameTime);
            seen.AddRange([.. Shown().Except(seen)]);
        });
        return (timing, seen.ConvertAll(static vfx => vfx.VfxArgs.OverrideTexture is { Length: > 0 } icon ? icon : vfx.VfxId.Name));
    }
}
