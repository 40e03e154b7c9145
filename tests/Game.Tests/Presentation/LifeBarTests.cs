using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.UI.Match.Hud;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Presentation;

public sealed class LifeBarTests : IDisposable
{
    private readonly HudFixture hud = new();

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static IStatusModule Statuses => GamePlayEngine.Module<IStatusModule>();

    private static EntityId TheirHero => Entities.GetPlayerHero(LocalMatch.Second).Id;

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private IReadOnlyList<LifeBar> Bars => [.. hud.Game.Platform.Scenes.FindAll<LifeBar>().Where(static bar => bar.Exists)];

    private string[] Rising =>
        [.. hud.Game.Platform.Scenes.FindAll<FloatingTextItem>().Where(static item => item.Exists).Select(static item => item.Object.GetInChildren<Text>()!.Value)];

    [Fact]
    public void A_bar_shows_health_and_actions_drains_after_a_hit_and_goes_with_its_unit()
    {
        var bar = BarOf(hud.Hero);
        var full = GamePlayEngine.Module<IStatsModule>().GetStatInfo(Entities.GetEntity(hud.Hero).StatsPackId, EStat.HitPoints).Max;
        var left = (full - 92) / (float)full;
        Assert.Equal((4, $"{full}", "fill-blue", "fill-red"), (Bars.Count, bar.HealthTxt.Value, bar.Health.FillSprite, BarOf(TheirHero).Health.FillSprite));
        Assert.Equal((true, false), (bar.AllyRim.IsActive, BarOf(TheirHero).AllyRim.IsActive));
        Assert.Equal($"{Entities.GetEntity(hud.Hero).Level}", bar.LevelTxt.Value);

        Hit(hud.Hero, 92);
        GamePlayEngine.Module<IGameActionModule>().RegisterAction(hud.Hero, EPlayerActionType.Move);
        Assert.Equal(($"{full - 92}", left, 1f), (bar.HealthTxt.Value, bar.Health.Value, bar.Remainder.Value));
        Assert.Equal((false, true), (bar.MovementObjAvailable.IsActive, bar.ActionObjAvailable.IsActive));
        Statuses.AddStatus(new StatusInfoToAdd(hud.Hero, hud.Hero, new StatusDataId("StunStatus")));
        Assert.False(bar.ActionObjAvailable.IsActive);
        hud.Game.Run(seconds: 0.5);
        Assert.Equal(left, bar.Remainder.Value);
        bar.SetHealth(0, full);
        hud.Game.Run(seconds: 0.5);
        Assert.Equal(0, bar.Get<CanvasGroup>()!.Alpha);

        Entities.RemoveEntity(hud.Hero);
        Assert.Equal(3, Bars.Count);
        hud.Practice.Match.End();
        Assert.Empty(Bars);
        Assert.Empty(Rising);
    }

    [Fact]
    public void The_base_of_a_unit_shines_while_it_can_act()
    {
        Assert.Equal((true, false), (Shines(hud.Hero), Shines(TheirHero)));

        GamePlayEngine.Module<IGameActionModule>().RegisterAction(hud.Hero, EPlayerActionType.Move);
        Assert.True(Shines(hud.Hero));
        GamePlayEngine.Module<IGameActionModule>().RegisterAction(hud.Hero, EPlayerActionType.Combat);
        Assert.False(Shines(hud.Hero));
    }

    [Fact]
    public void Once_a_hero_falls_nobody_looks_as_if_it_could_still_act_and_no_tile_is_framed()
    {
        var frame = hud.Game.Platform.Scenes.FindAll<TileCursor>().Single().Frame;
        hud.Type(Key.Up);
        Assert.Equal((true, true), (Shines(hud.Hero), frame.IsActive));

        Hit(TheirHero, 10_000);
        hud.Game.Run(seconds: 0.5);
        Assert.Equal((false, false), (Shines(hud.Hero), frame.IsActive));
    }

    [Fact]
    public void A_fire_goes_out_when_its_unit_begins_to_fall()
    {
        var golem = Grid.GetEntitiesOnTile(Grid.GridToIndex(PracticeSetup.Shipped.Theirs.HirelingStart))[0];
        Statuses.AddStatus(new StatusInfoToAdd(golem, golem, new StatusDataId("BurnStatus")));
        hud.Game.Run(seconds: 0.1);
        var fire = Assert.Single(hud.Game.Platform.Scenes.FindAll<VfxObject>(), static effect => effect.VfxId == new VfxId("FX_Status_Burn"));
        Assert.False(fire.IsDisposed);

        Hit(golem, 999);
        hud.Game.Run(seconds: 0.3);
        Assert.Equal((true, true), (Entities.GetEntity(golem).Exists, fire.IsDisposed));
    }

    [Fact]
    public void A_status_that_is_renewed_is_not_said_to_have_ended()
    {
        var burn = new StatusDataId("BurnStatus");
        Statuses.AddStatus(new StatusInfoToAdd(TheirHero, TheirHero, burn));
        Statuses.RemoveStatus(TheirHero, burn);
        Statuses.AddStatus(new StatusInfoToAdd(TheirHero, TheirHero, burn));
        Assert.Equal(["+"], Signs());

        Statuses.RemoveStatus(TheirHero, burn);
        Assert.Equal(["-"], Signs());

        IEnumerable<string> Signs()
        {
            HashSet<string> seen = [];
            for (var i = 0; i < 40; i++)
            {
                hud.Game.Run(seconds: 0.1);
                seen.UnionWith(Rising.Select(static text => text.StartsWith('+') ? "+" : "-"));
            }

            return seen.Order();
        }
    }

    [Theory]
    [InlineData(true, "SlowStatus", 1)]
    [InlineData(false, "SlowStatus", 1)]
    [InlineData(true, "DeadlyGuardStatus01", 1)]
    [InlineData(false, "DeadlyGuardStatus01", 0)]
    public void A_status_is_announced_and_has_an_icon_while_it_lasts_but_the_opponents_secret_has_neither(bool isOurs, string status, int shown)
    {
        var unit = isOurs ? hud.Hero : TheirHero;
        int Icons() => BarOf(unit) is var bar ? bar.StatusIcons.Concat(bar.StatusDots).Count(static icon => icon.IsRunning) : 0;
        var before = Icons();

        Statuses.AddStatus(new StatusInfoToAdd(unit, unit, new StatusDataId(status)));
        Assert.Equal((shown, shown), (Icons() - before, Rising.Count(static text => text.StartsWith('+'))));

        Statuses.RemoveStatus(unit, new StatusDataId(status));
        Assert.Equal(before, Icons());
    }

    [Fact]
    public void Who_is_in_hand_or_under_the_pointer_shows_its_statuses_in_full_and_all_others_a_dot_for_each_status()
    {
        foreach (var unit in new[] { hud.Hero, TheirHero })
        {
            Statuses.AddStatus(new StatusInfoToAdd(unit, unit, new StatusDataId("SlowStatus")));
            Statuses.AddStatus(new StatusInfoToAdd(unit, unit, new StatusDataId("BurnStatus")));
        }

        Assert.Equal(((2, 0), (0, 2)), (Shown(hud.Hero), Shown(TheirHero)));

        hud.Game.Do(new PointerMoved(hud.PlaceOf(TileOf(TheirHero))));
        hud.Game.Run();
        Assert.Equal(((2, 0), (2, 0)), (Shown(hud.Hero), Shown(TheirHero)));

        hud.Game.Do(new PointerMoved(hud.PlaceOf(new Point(8, 0))));
        hud.Game.Run();
        Assert.Equal((0, 2), Shown(TheirHero));

        (int Icons, int Dots) Shown(EntityId unit)
        {
            var bar = BarOf(unit);
            return (bar.StatusIcons.Count(static icon => icon.IsRunning), bar.StatusDots.Count(static dot => dot.IsRunning));
        }
    }

    [Fact]
    public void In_the_far_row_no_status_is_cut_off_by_the_edge_of_a_wide_window()
    {
        const int Height = 1080;
        hud.Game.Platform.Screen.Resize(1920, Height);
        foreach (var status in new[] { "ShieldStatus01", "SlowStatus", "BurnStatus", "DizzyStatus" })
        {
            Statuses.AddStatus(new StatusInfoToAdd(hud.Hero, hud.Hero, new StatusDataId(status)));
        }

        GamePlayEngine.Module<IBoardModule>().BoardSystem<TeleportEntityBoardSystem>().Teleport(hud.Hero, PracticeMatch.TileAt(new Point(2, 6)), triggerOnTileEnter: false);
        hud.Game.Run(seconds: 0.5);

        var bar = BarOf(hud.Hero);
        Assert.Equal("+1", bar.MoreStatusesTxt.Value);
        Assert.InRange(bar.MoreStatusesTxt.Area.Bounds.Max.Y, Height / 2, Height);
    }

    [Fact]
    public void Numbers_over_one_unit_come_one_after_the_other_and_live_a_second()
    {
        Hit(hud.Hero, 1);
        Hit(hud.Hero, 2);
        Hit(TheirHero, 3);
        Assert.Equal(["1", "3"], Rising);

        hud.Game.Run(seconds: 0.4);
        Assert.Equal(["1", "3", "2"], Rising);
        hud.Game.Run(seconds: 0.7);
        Assert.Equal(["2"], Rising);
        hud.Game.Run(seconds: 0.4);
        Assert.Empty(Rising);
    }

    public void Dispose() => hud.Dispose();

    private static bool Shines(EntityId unit) => Entities.GetEntityInstance(unit)!.GetComponentInChildren<Figure>()!.Base.EndsWith("-ready", StringComparison.Ordinal);

    private static void Hit(EntityId unit, int damage) =>
        Entities.EntitySystem<ReceiveDamageEntitySystem>().ReceiveDamage(new HitInfo { Source = unit, Target = unit, Damage = damage, InstantKill = true });

    private static Point TileOf(EntityId unit) => Grid.IndexToGrid(Grid.GetEntityTile(unit));

    private LifeBar BarOf(EntityId unit) => hud.BarOver(TileOf(unit));
}
