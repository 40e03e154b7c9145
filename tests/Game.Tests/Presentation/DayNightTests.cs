using Fennow.Engine.World;
using Fennow.Game.Presentation.DayNight;
using Fennow.Game.Tests.Match;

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
}
