using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Presentation.DayNight;
using Fennow.Game.Tests.Match;
using Fennow.Game.Toolkit.DayNight;

namespace Fennow.Game.Tests.Presentation;

public sealed class DayNightTests
{
    [Fact]
    public void The_sun_moves_on_with_each_step_and_night_runs_over_the_board_from_the_right()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Begin();
        var scenery = match.Game.Platform.Scenes.FindAll<Scenery>().Single();
        var morning = scenery.Lighting;

        match.NextTurnAt(dayStep: 7).Game.Run(frames: 78);
        Assert.Equal((true, 0), (scenery.Lighting.From.X > morning.From.X, scenery.Lighting.Lamps));

        match.NextTurnAt(dayStep: 8).Game.Run(frames: 40);
        Assert.Equal((false, true), (scenery.IsLitAt(match.Grid.IndexToWorld(match["a1"])), scenery.IsLitAt(match.Grid.IndexToWorld(match["c1"]))));

        match.Game.Run(frames: 80);
        Assert.Equal((false, 1f), (scenery.IsLightChanging, scenery.Fade.FractionAt(default)));

        var globals = match.Game.Platform.World.Globals;
        Assert.Equal((0f, 1f, scenery.Hour.Ambient), (globals.GetFloat(HourValues.DayLight), globals.GetFloat(HourValues.NightLight), globals.GetColor(HourValues.HaloColor)));
    }

    [Fact]
    public void A_match_that_begins_by_night_has_no_dusk()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Begin(dayStep: 9, beginsTurn: false);

        Assert.True(match.Game.Platform.Scenes.FindAll<Scenery>() is [{ IsLightChanging: false, Lighting.Lamps: > 0 }]);
    }

    [Fact]
    public void Without_a_match_the_space_bar_moves_the_time_and_a_lock_holds_what_is_shown()
    {
        using var game = TestGame.WithBuiltContent();
        var host = game.Platform.Scenes.Add("interior").Create("light");
        var (manager, light) = (host.Add<DayNightManager>(), host.Add(new IceMapLightCycle { InteriorLight = host.Add<Light>() }));
        var held = host.Add<DaytimeLock>();
        var time = () => (manager.RealIsDay, manager.RealProgress, manager.CurrentIsDay, manager.CurrentProgress);

        manager.AddTime(-1);
        game.Run(frames: 300);
        Assert.Equal((false, 7, false, 7), time());
        Assert.Equal(15 / 16f, light.Realrogress, tolerance: 0.01f);

        manager.ForceDaytime(day: false, held);
        game.Platform.Input.Post(new KeyPressed(Key.Space));
        game.Run();
        Assert.Equal((true, 0, false, 4), time());

        manager.ResetDaytime(held);
        game.Run();
        Assert.Equal((true, 0, true, 4), time());
        Assert.Equal(0.25f, light.Realrogress, tolerance: 0.01f);
    }
}
