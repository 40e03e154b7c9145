/*
 * Gives the clan tests their vocabulary: extension methods on a running game that walk through the
 * clan's screens and wait for what should appear. Found and Join start from the hub and both end
 * with Enter on the clan's board, while GoTo changes the menu or the tab. Screens and modules are
 * reached statically, so the readers here wrap them in game.Read to ask for the game they were
 * called on. Beat goes past the screens and reports a match directly to the services.
 */
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Protocol.Match;
using Fennow.Server.Matches;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Social.Clans;

/// <summary>What players do in the clan's section, through its screens.</summary>
internal static class ClanDriver
{
    /// <summary>Everybody may found a clan, its objective is two won battles, and who joins counts from the next day on.</summary>
    public const string Settings = """{"newUser": {"gold": 1500}, "clan": {"createMinLevel": 1, "guildObjective": 60, "objectiveUnlockHours": 24}}""";

    public const string GenericError = "Screens/ClanInfoPopup/txtGenericErrorMessage";

    /// <summary>
    /// The values serve as indexes into the toggles of the clan's navigation, so their order has to
    /// be that of the tabs on the screen.
    /// </summary>
    public enum Tab
    {
        Clan,
        Chat,
        Friends,
    }

    public static IGuildModule Clans(this RunningGame game) => game.Read(GameEngine.Module<IGuildModule>);

    public static bool Sees(this RunningGame game, EScreen screen) => game.Read(() => Screens.IsViewRevealed(screen));

    public static T View<T>(this RunningGame game, EScreen screen)
        where T : class => game.Read(() => Screens.GetView<T>(screen))!;

    public static ClanMessageBoardScreenView Board(this RunningGame game) => game.View<ClanMessageBoardScreenView>(EScreen.ClanMessageBoardScreen);

    public static ClanNavigationAuxiliaryView Tabs(this RunningGame game) => game.View<ClanNavigationAuxiliaryView>(EScreen.ClanNavigationAuxiliary);

    public static void Expect(this RunningGame game, string text) => game.RunUntil(() => game.Shows(text), text);

    /// <summary>
    /// Rests before the tap, so that no movement under way misplaces it, and again after it, so
    /// that the new screen can be checked.
    /// </summary>
    public static void GoTo(this RunningGame game, NavigationAuxiliaryController.EMenu menu)
    {
        game.Rest();
        GameEngine.Module<ITutorialModule>().CompleteContextualStep(EContextualTutorial.Clan);
        game.Tap(Navigation.Toggles[(int)menu]);
        game.Rest();
        Assert.True(game.Read(() => Screens.IsViewRevealed(Screens.MainView!.Value)), $"{menu} shows nothing.");
    }

    public static void OpenClans(this RunningGame game) => game.GoTo(NavigationAuxiliaryController.EMenu.Clan);

    public static void GoTo(this RunningGame game, Tab tab)
    {
        game.Rest();
        game.Tap(game.Tabs().Toggles[(int)tab]);
        game.Rest();
    }

    public static void Write(this RunningGame game, string input, string text)
    {
        game.Click(input);
        game.Overwrite(text);
    }

    /// <summary>Presses the form's button, and lets no time pass while the word filter answers.</summary>
    public static void Submit(this RunningGame game, string button, string request)
    {
        // Counted before the click, so that an earlier request of the same kind does not end the
        // wait: with one already sent, it takes a second.
        var before = game.Proxy.Requests.Count(sent => sent.EndsWith(request, StringComparison.Ordinal));
        game.Click(button);
        game.WaitUntil(() => game.Proxy.Requests.Count(sent => sent.EndsWith(request, StringComparison.Ordinal)) > before);
    }

    /// <summary>From the hub to the board of a new clan.</summary>
    public static void Found(this RunningGame game, string name, bool isPrivate = false)
    {
        game.OpenClans();
        game.Click("createButton");
        game.Write("guildNameInput", name);
        if (isPrivate)
        {
            // The form starts with a public clan, and one step onwards makes it private.
            game.Click("nextButton");
        }

        // Bears the same name as the button that opened the form, but is now the one that sends
        // it.
        game.Submit("createButton", "POST /account/api/guild");
        game.Enter();
    }

    /// <summary>From the hub to the board of the one public clan.</summary>
    public static void Join(this RunningGame game)
    {
        game.OpenClans();
        game.Click("joinButton");
        game.Enter();
    }

    public static void Enter(this RunningGame game)
    {
        game.Click("enterButton");
        game.Rest();
        Assert.True(game.Sees(EScreen.ClanMessageBoardScreen));
    }

    /// <summary>As the rooms report it to the services.</summary>
    public static void Beat(this RunningGame winner, RunningGame loser)
    {
        var (first, second) = (winner.Stored.Id, loser.Stored.Id);
        // A new id for every match keeps a second victory from being taken for the first one
        // reported again.
        var match = new MatchEnd($"{Guid.NewGuid():N}", PluginName.StandardMatch, EEndGameCondition.KillHero, first, [new(first, 1), new(second, 1)]);
        // Blocking is possible because Task.Run starts the work on the thread pool, where its
        // continuations do not need the waiting thread.
        Task.Run(() => winner.Services.Host.Services.MatchResults.SettleAsync(match)).GetAwaiter().GetResult();
    }
}
