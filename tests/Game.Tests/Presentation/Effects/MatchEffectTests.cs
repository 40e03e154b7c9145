using Fennow.Engine.Animation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Effects.Instancers;
using Fennow.Game.Presentation.Effects.Statuses;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Tests.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation.Effects;

/// <summary>The components of effects that look at the match.</summary>
public sealed class MatchEffectTests : IDisposable
{
    private readonly DrawnMatch match = DrawnMatch.OnBoard("flat 5x3").Hero("ours", at: "b2").Hero("theirs", at: "c2").Begin();

    private static IVfxModule Effects => GameEngine.Module<IVfxModule>();

    [Fact]
    public void A_shield_stands_on_its_bearer_and_loses_a_charge_with_each_hit()
    {
        match.Give("theirs", "ShieldStatus01");
        var shield = Effects.Container.GetInChildren<ShieldFX>()!;
        List<int> charges = [Charges()];
        Assert.Equal("c2", match.NameOf(match.Grid.WorldToIndex(shield.Transform.Position)));

        for (var hit = 0; hit < 2; hit++)
        {
            match.Attack("ours", "theirs");
            charges.Add(Charges());
        }

        match.Attack("ours", "theirs").Game.Run(frames: 60);

        Assert.Equal([3, 2, 1], charges);
        Assert.False(shield.Exists);

        int Charges()
        {
            match.Game.Run(frames: 30);
            return shield.Object.Children.Count(static child => child is { Tag: "charge", IsActive: true, Transform.LocalScale.X: > 0 });
        }
    }

    [Fact]
    public void What_every_match_shows_often_waits_ready() =>
        Assert.NotNull(Effects.SpawnVfx(match.Grid.IndexToWorld(match["b2"]), new VfxId("FX_Melee")).Content);

    [Fact]
    public void A_pooled_status_effect_fits_itself_afresh_at_each_use()
    {
        var stars = new VfxId("FX_Status_Stun");
        match.Game.Run(until: Effects.PrepareVfxPool(stars, 1));
        var rise = ((CharacterDefinition)match.Entity("ours").Definition!).StunFxOffsetY;

        var (first, onNobody, second) = (HeightOn("b2"), HeightOn("e1"), HeightOn("c2"));

        Assert.Equal(onNobody + rise, first, tolerance: 0.001);
        Assert.Equal(first, second);

        float HeightOn(string tile)
        {
            var effect = Effects.SpawnVfx(match.Grid.IndexToWorld(match[tile]), stars);
            var height = effect.Object.GetInChildren<FxPosition>()!.Transform.LocalPosition.Y;
            effect.Dispose(isInstant: true);
            return height;
        }
    }

    [Theory]
    [InlineData(false, "spawned complete")]
    [InlineData(true, "despawned complete")]
    public void A_portal_tells_when_the_hero_comes_or_goes_and_when_it_is_done(bool takesAway, string told)
    {
        List<string> heard = [];
        Effects.SpawnVfx(match.Grid.IndexToWorld(0), new VfxId("Portal_FX_Root_Red"), onVfxReady: ready =>
        {
            var portal = ready.Object.GetInChildren<PortalVfx>(includeInactive: true)!;
            portal.Spawned += () => heard.Add("spawned");
            portal.Despawned += () => heard.Add("despawned");
            portal.Complete += () => heard.Add("complete");
            (takesAway ? portal.PlayUnSpawn : (Action)portal.PlaySpawn)();
        });

        match.Game.Run(seconds: 4);

        Assert.Equal(told, string.Join(' ', heard));
    }

    [Fact]
    public void Pollen_gathers_at_both_portals_by_day_and_fireflies_by_night()
    {
        using var board = DrawnMatch.OnBoard("L..R").Begin();
        foreach (var (dayStep, motes) in new[] { (0, "FX_Portal_Day"), (8, "FX_Portal_Night") })
        {
            board.NextTurnAt(dayStep).Game.Run(seconds: 4);
            var tiles = board.Game.Platform.Scenes.FindAll<VfxObject>().Where(effect => effect.VfxId.Name == motes)
                .Select(effect => board.NameOf(board.Grid.WorldToIndex(effect.Transform.Position)));
            Assert.Equal(["a1", "d1"], tiles.Distinct().Order());
        }
    }

    [Theory]
    [InlineData(0, -1, "FX_Collect_Day")]
    [InlineData(8, -1, "FX_Collect_Night")]
    [InlineData(0, 1, "FX_Collect_Night")]
    public void An_instancer_chooses_by_the_time_of_day_unless_it_is_told(int dayStep, int forced, string shown)
    {
        var animated = match.NextTurnAt(dayStep).Game.Platform.Scenes.Lasting.Create("animated");
        animated.Add(new VfxInstancerWithStates
        {
            StateName = "Idle",
            ForceChoseState = forced,
            States =
            [
                new() { State = EClockCycle.Day, VfxId = new("FX_Collect_Day"), Parent = true, Duration = 1 },
                new() { State = EClockCycle.Night, VfxId = new("FX_Collect_Night"), Parent = true, Duration = 1 },
            ],
        });
        animated.Add<Animator>().Machine = new StateMachine { States = { new() { Name = "Idle", Length = 2 } } };

        match.Game.Run(frames: 5);

        Assert.Equal(shown, animated.GetInChildren<VfxObject>()!.VfxId.Name);
    }

    public void Dispose() => match.Dispose();
}
