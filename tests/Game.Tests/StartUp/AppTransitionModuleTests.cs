/*
 * Checks the moves between menu, match and tutorial that AppTransitionModule allows, and what the
 * player sees when the connection is poor. Connection quality is set either by pushing ping
 * results with Ping or by cutting and mending the proxy. GoToGame then starts the match at once or
 * opens a popup and stays in the menu. Calls that do not fit the current state are logged and
 * change nothing, and a new launch stops the one before it.
 */
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.Match.Flow;
using static Fennow.Game.StartUp.AppTransitionModule;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.StartUp;

public sealed class AppTransitionModuleTests : IDisposable
{
    private const string Continue = "Screens/PopupPrompt/ButtonWarningtPlayContinue";

    private readonly RunningGame game = RunningGame.InMenu();

    private static AppTransitionModule Transitions => (AppTransitionModule)GameEngine.Module<IAppTransitionModule>();

    /// <summary>
    /// Pings are listed from oldest to newest, with + for a reply and - for a loss. One loss among
    /// three is enough for a warning, and five losses still count after three replies. Two losses
    /// with one reply bring the other popup.
    /// </summary>
    [Theory]
    [InlineData("+++", null)]
    [InlineData("+-+", "Screens/PopupPrompt/TitleWarningPlay")]
    [InlineData("++-", "Screens/PopupPrompt/TitleWarningPlay")]
    [InlineData("-----+++", "Screens/PopupPrompt/TitleWarningPlay")]
    [InlineData("--+", "Screens/PopupPrompt/TitleCantPlay")]
    public void A_match_begins_at_once_only_on_a_good_connection(string pings, string? popup)
    {
        Ping(pings);

        Transitions.GoToGame();

        Assert.Equal(popup is null ? ETransitionState.InGame : ETransitionState.InMenu, Transitions.State);
        // Without an expected popup the condition holds at once and nothing is waited for.
        game.RunUntil(() => popup is null || game.Shows(popup));
    }

    [Fact]
    public void After_a_long_cut_a_match_can_be_played_within_seconds_and_within_a_minute_without_a_warning()
    {
        game.ExpectsErrors = true;
        game.Proxy.Cut();
        game.Run(seconds: 40);
        game.Proxy.Mend();

        // Eight seconds after the mend the old losses still cause a warning; after 40 more, 48 in
        // all, they no longer do.
        game.Run(seconds: 8);
        Transitions.GoToGame();
        // Cancelling keeps the game in the menu, from where the second GoToGame can start.
        game.Click("Screens/PopupPrompt/ButtonWarningtPlayCancel");

        game.Run(seconds: 40);
        Transitions.GoToGame();
        Assert.Equal(ETransitionState.InGame, Transitions.State);
    }

    [Fact]
    public void With_the_host_gone_a_player_who_wants_to_play_anyway_is_soon_back_in_the_hub_and_knows_why()
    {
        game.ExpectsErrors = true;
        Presets.UpdateHirelings(1, Cards[RukGolem]);
        game.Run(seconds: 1);
        game.Proxy.Cut();
        // The game must have noticed the loss itself, or the match would start without the warning
        // whose button is clicked below.
        game.RunUntil(() => !InternetConnection.HasInternetAccess());

        var player = new MatchDriver(game);
        player.ClickBattle();
        game.Click(Continue);
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/MessageErrorReachingGameServer"));
        game.Click("Screens/PopupPrompt/ConfirmReconnectionFail");
        game.Run(seconds: 3);

        Assert.Equal((true, false), (player.IsInHub, player.HasPopup));
    }

    [Fact]
    public void Two_open_warnings_begin_one_match()
    {
        // One loss brings a warning instead of a match, so both calls below leave a popup open.
        Ping("+-+");
        Transitions.GoToGame();
        Transitions.GoToGame();

        game.Click(Continue);
        Assert.Equal(ETransitionState.InGame, Transitions.State);

        // The second warning is still there, but the match has begun, so its button only leads to
        // a log entry.
        game.Click(Continue);
        Assert.Single(game.Log, entry => entry.Message == "Cannot go to game when in state InGame");
    }

    [Fact]
    public void The_way_back_to_the_menu_is_gone_once()
    {
        Transitions.GoToTutorialGame();

        var first = Transitions.GoToMenu();
        // The first call returns a task to await; while it is under way a further call returns
        // null.
        Assert.Null(Transitions.GoToMenu());
        game.Await(first);

        Assert.Equal(ETransitionState.InMenu, Transitions.State);
        // A return that ran twice would load this scene a second time.
        Assert.Single(game.Platform.Scenes.All, scene => scene.Name == "3dheroscreen");
        Assert.Contains(game.Log, entry => entry.Message == "Cannot go to menu when in state GoingToMenu");
    }

    [Fact]
    public void A_later_launch_ends_the_one_before_and_leads_back_to_the_menu()
    {
        // Leaving the menu first makes sure that the final InMenu comes from the launch and not
        // from the start.
        Transitions.GoToTutorialGame();

        // Not awaited, so that the second launch finds it still running.
        var first = GameEngine.LaunchApp();
        game.Await(GameEngine.LaunchApp());

        Assert.Equal((FrameTaskState.Stopped, ETransitionState.InMenu), (first.State, Transitions.State));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Feeds the results straight into the connection's status. The time is the same for each, so
    /// only the replies and losses differ.
    /// </summary>
    private static void Ping(string replies)
    {
        foreach (var reply in replies)
        {
            ((ConnectionStatus)InternetConnection.Connection()).Push(reachable: reply == '+', time: 100);
        }
    }
}
