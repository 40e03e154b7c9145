/*
 * Checks what AppStateListenerModule reports about the window and the internet. The first test
 * uses a module on its own and changes the platform directly; the second runs a whole game and
 * drops its connectivity requests at the proxy.
 */
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Core.Lifecycle;

public class AppStateListenerModuleTests
{
    [Fact]
    public void Listeners_hear_of_the_window_when_the_module_knows_it_already()
    {
        using var game = new TestGame();
        var state = new AppStateListenerModule();
        List<string> heard = [];
        // Notes the argument and the property together, so "focus False False" shows that the
        // property has changed before listeners are called.
        state.ApplicationFocus += hasFocus => heard.Add($"focus {hasFocus} {state.HasFocus}");
        state.ApplicationPause += isPaused => heard.Add($"pause {isPaused}");
        state.ApplicationQuit += () => heard.Add("quit");

        game.Platform.Application.SetMinimized(true);
        game.Platform.Application.Quit();

        Assert.Equal(["focus False False", "pause True", "quit"], heard);
    }

    [Fact]
    public void The_internet_is_gone_with_one_missed_ping_and_back_after_three_answered_ones()
    {
        using var game = RunningGame.InMenu();
        var state = GameEngine.Module<IAppStateListenerModule>();
        Assert.True(state.HasInternet);

        game.Proxy.Drop("/connectivity");
        game.Run(seconds: 4);
        game.Proxy.Mend();
        // Counted after the mend, so the two further pings are answered ones, which must not yet
        // be enough.
        var missed = Pings();
        game.RunUntil(() => Pings() == missed + 2);
        game.Run(seconds: 0.5);
        Assert.False(state.HasInternet);

        game.Run(seconds: 4);
        Assert.True(state.HasInternet);

        int Pings() => game.Proxy.Requests.Count(static request => request.Contains("/connectivity"));
    }
}
