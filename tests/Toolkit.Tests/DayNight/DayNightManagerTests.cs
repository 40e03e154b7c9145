/*
 * Drives the day and night clock by key and by code, with no match running, and compares the real
 * time with the shown one and with the interior light.
 */
using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Tests;
using Fennow.Toolkit.DayNight;

namespace Fennow.Toolkit.Tests.DayNight;

public sealed class DayNightManagerTests
{
    [Fact]
    public void Without_a_match_the_space_bar_moves_the_time_and_a_lock_holds_what_is_shown()
    {
        using var game = TestGame.WithBuiltContent();
        var host = game.Platform.Scenes.Add("interior").Create("light");
        var (manager, light) = (host.Add<DayNightManager>(), host.Add(new IceMapLightCycle { InteriorLight = host.Add<Light>() }));
        var held = host.Add<DaytimeLock>();
        var time = () => (manager.RealIsDay, manager.RealProgress, manager.CurrentIsDay, manager.CurrentProgress);

        // Going one step back from the start wraps to the last step of the night. With eight steps
        // to a half, that is step 15 of 16, hence the light at 15/16.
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
        // Day step 4 is 4 of 16.
        Assert.Equal(0.25f, light.Realrogress, tolerance: 0.01f);
    }
}
