/*
 * Checks when the double-coin event counts as running and how much time it has left. The first
 * test hands the game a start, an end and a present time through the proxy, then moves the clock
 * across both borders; the second lets that request fail while the game starts.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Events;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class EventTests
{
    private static (bool IsRunning, float Left) DoubleCoins =>
        (Events.IsInMainEvent(EventModule.DoubleCoinKey), Events.GetEventRemainingTimeInSecond(EventModule.DoubleCoinKey));

    private static IEventModule Events => GameEngine.Module<IEventModule>();

    [Fact]
    public void An_event_runs_by_the_clock_of_the_services_from_its_start_to_its_end()
    {
        // The tests' clock begins on a Sunday, when the services double the gold.
        using var game = RunningGame.InMenu();
        Assert.True(DoubleCoins.IsRunning);

        game.Proxy.Answer("/doublecoins/config", 200, """{"startDate": 9000, "endDate": 20000, "now": 8000}""");
        game.Await(Events.GetDoubleCoin());
        // The time left is counted to the end even before the start: 20000 - 8000 = 12000.
        Assert.Equal((false, 12000), DoubleCoins);
        game.Pass(TimeSpan.FromMilliseconds(1000.5));
        Assert.Equal((true, 11000), DoubleCoins);
        game.Pass(TimeSpan.FromSeconds(11));
        // 12000.5 ms have passed since 8000, just beyond the end, yet the event only stops with
        // the next Run.
        Assert.Equal((true, 0), DoubleCoins);
        game.Run();
        Assert.Equal((false, -1), DoubleCoins);
    }

    [Fact]
    public void The_game_starts_without_an_event_when_its_times_cannot_be_had()
    {
        using var game = new RunningGame { ExpectsErrors = true };
        // Must be set before RunToMenu, because the times are asked for on the way there.
        game.Proxy.Answer("/doublecoins/config", 500);

        game.RunToMenu();

        Assert.Equal((false, -1), DoubleCoins);
    }
}
