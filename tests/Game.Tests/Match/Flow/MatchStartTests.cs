/*
 * Plays the way from the click on "battle" to the first turn, and the ways in which it can fail,
 * be cancelled or find another opponent than expected. MatchDriver clicks and waits, while the
 * tests cut a game's line or change the events that reach it. Time passes only as the games are
 * run, so the order of clicks, cuts and runs decides which moment a test meets. With shared
 * RunningServices several games can meet in one room; a lone RunningGame meets the bot. The last
 * theory needs no game and checks the trophy window by its numbers.
 */
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Protocol.Matchmaking;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using static Fennow.Game.UI.Hub.Navigation.NavigationAuxiliaryController;

namespace Fennow.Game.Tests.Match.Flow;

public sealed class MatchStartTests
{
    [ParallelTheory]
    [InlineData("unreachable", "TitleErrorReachingGameServer", "ConfirmReconnectionFail")]
    [InlineData("no players named", "TitleErrorReachingGameServer", "ConfirmReconnectionFail")]
    [InlineData("no static information", "TitleErrorReachingGameServer", "ConfirmReconnectionFail")]
    [InlineData("UsersJoined", "TitleMatchmakingTimeout", "btnCancel")]
    [InlineData("SetupGame", "TitleMatchmakingTimeout", "btnCancel")]
    [InlineData("GameReady", "TitleMatchmakingTimeout", "General/Boot/retry")]
    [InlineData("canceled", "TitleMatchCanceled", "ConfirmMatchCanceled")]
    public void A_failed_start_ends_in_the_hub_with_its_popup_and_the_next_search_works(string fault, string title, string button)
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        // Just the three faults that end in this popup may log errors; in the other rows an error
        // still counts against the test.
        game.ExpectsErrors = title == "TitleErrorReachingGameServer";
        if (fault == "unreachable")
        {
            game.RoomLink.Cut();
        }

        // The first matching arm wins, and null drops the event. The copy for "no players named"
        // carries over args and status and leaves the rest unset. "UsersJoined", "SetupGame" and
        // "GameReady" match by the name of the step; there the room's own Canceled is dropped too,
        // so that the timeout popup is what ends the search.
        player.Intercept(command => (fault, command) switch
        {
            ("no players named", MatchmakingCommandDto step) => new MatchmakingCommandDto { args = step.args, status = step.status },
            ("no static information", StaticInfoDto) => null,
            ("canceled", MatchmakingCommandDto { status: EMatchmakingStep.GameReady }) => new MatchmakingCommandDto { args = new(), status = EMatchmakingStep.Canceled },
            (_, MatchmakingCommandDto step) when step.status.ToString() == fault || step.status == EMatchmakingStep.Canceled => null,
            _ => command,
        });

        player.ClickBattle();
        game.RunUntil(() => player.HasPopup);
        // The line must be whole again before the popup is answered, because the retry button
        // starts the next search by itself.
        game.RoomLink.Mend();
        (game.RoomLink.Tamper, game.ExpectsErrors) = (null, false);
        player.Confirm(title, button);
        // Retry goes straight into a new search, so there is no hub to wait for and no second
        // click.
        if (button != "General/Boot/retry")
        {
            player.RunToHub();
            player.ClickBattle();
        }

        player.RunUntilMayAct();
    }

    [Fact]
    public void With_a_module_that_has_failed_every_start_ends_in_the_hub()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        ((BaseModule)player.Module<IEmoteModule>()).ForceKillInitialize();

        // The module stays failed, so the second round shows that the first one left a hub from
        // which a search can start and fail in the same way.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            player.ClickBattle();
            player.Confirm("TitleErrorReachingGameServer");
            player.RunToHub();
        }
    }

    [Fact]
    public void A_tutorial_match_that_cannot_start_is_left_to_the_tutorial_and_can_be_begun_again()
    {
        // A player at this onboarding step is led into the match by the tutorial, which is why
        // nobody clicks "battle" here.
        using var game = new RunningGame("""{"newUser": {"onboardingStep": 1}}""") { ExpectsErrors = true };
        var player = new MatchDriver(game);
        game.RoomLink.Cut();

        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleReconnection"));
        game.RoomLink.Mend();
        // The pupil follows the tutorial until the hero may act, which it can do only if the match
        // was begun again after the cut.
        new Pupil(game).PlayUntil(() => player.MayAct);

        Assert.True(player.Module<IClockModule>().EffectiveState.IsPaused);
    }

    [Fact]
    public void A_search_that_is_cancelled_at_any_moment_ends_in_the_hub_without_a_popup()
    {
        using var services = new RunningServices();
        var (player, friend) = MatchDriver.Pair(services);
        var game = player.Game;

        // One game goes through all the waits, so each round also tests what the last one left
        // behind. The friend in the hub holds the bot back for at least 13 seconds, as a test
        // below shows, so even 12.4 seconds ends before a bot is found.
        foreach (var seconds in new[] { 0, 0.1, 2, 12.1, 12.2, 12.3, 12.4 })
        {
            player.ClickBattle();
            game.Run(seconds);
            game.Click("cancelButton");
            game.RunUntil(() => player.IsInHub);
            game.Run(seconds: 1);
            Assert.False(player.HasPopup, $"After {seconds} s: {game}");
            // A turn of -1 means that none has begun, and the room must be gone from the services
            // as well, not only from the screen.
            Assert.Equal((-1, 0), (player.Turn, services.Rooms.RoomCount));
            Assert.False(GameEngine.Module<ISceneModule>().IsLoaded(new SceneId("container")), $"After {seconds} s");
        }

        // After all the cancelled searches the same player must still be able to meet a real
        // opponent.
        MatchDriver.Begin(player, friend);
    }

    [ParallelTheory]
    [InlineData(EMenu.Shop)]
    [InlineData(EMenu.Deck)]
    public void The_search_follows_a_tab_that_was_tapped_while_the_deck_was_stored_for_the_match(EMenu menu)
    {
        using var game = RunningGame.InMenu();
        game.Tap(HubDriver.Navigation.Toggles[(int)menu]);
        // Called right after the tap, so that the search starts while the change of tab may still
        // be under way.
        GameEngine.Module<IAppTransitionModule>().GoToGame();

        game.RunUntil(() => HubDriver.Screens.MainView == EScreen.OpponentSearchScreen);
        game.RunUntil(static () => !HubDriver.Screens.IsViewLoaded(EScreen.NavigationAuxiliary));
        new MatchDriver(game).RunUntilMayAct();
    }

    [Fact]
    public void Who_cancels_just_before_an_opponent_is_found_loses_nothing_and_the_opponent_searches_on()
    {
        using var services = new RunningServices();
        var (quitter, stayer) = MatchDriver.Pair(services);
        // Gives the quitter trophies to lose, since a loss at zero might not show in the number.
        quitter.Game.Give(static stored => stored.Matches.Trophies = 300);

        stayer.ClickBattle();
        quitter.ClickBattle();
        quitter.Game.Click("cancelButton");
        quitter.Game.Run(seconds: 6);

        Assert.Equal((0, 300), (quitter.Game.Stored.Matches.Losses, quitter.Game.Stored.Matches.Trophies));
        stayer.RunUntilMayAct();
        // The bot proves that the stayer was not left in a match with the one who had quit.
        Assert.True(stayer.Module<IPlayerModule>().IsAiGame());
    }

    [ParallelTheory]
    [InlineData("neither", 0)]
    [InlineData("neither", 10)]
    [InlineData("the first", 10)]
    [InlineData("the second", 10)]
    public void Two_players_of_different_tiers_meet_when_they_press_battle_within_ten_seconds(string whoHasPlayed, double seconds)
    {
        using var services = new RunningServices();
        var (early, late) = MatchDriver.Pair(services);
        if (whoHasPlayed != "neither")
        {
            var veteran = whoHasPlayed == "the first" ? early : late;
            // The other player only stands in the hub, so this match is against the bot, and
            // winning it gives the veteran a past match.
            veteran.ClickBattle();
            veteran.RunUntilMayAct();
            veteran.KillEnemyHero();
            veteran.RunToHub();
        }

        // Set after the veteran's match, whose result could otherwise change these values when the
        // late player is the veteran.
        late.Game.Give(static player => (player.Matches.Tier, player.Matches.Trophies) = (4, 650));
        early.ClickBattle();
        early.Game.Run(seconds);
        late.ClickBattle();
        early.Game.RunUntil(() => early.Turn == 0 && late.Turn == 0);

        // Both could have begun a turn against bots, so only the same room id shows that they met.
        Assert.Equal(early.Module<IPhotonProtocolModule>().PhotonRoomId, late.Module<IPhotonProtocolModule>().PhotonRoomId);
    }

    [ParallelTheory]
    [InlineData("leaves", 6)]
    [InlineData("closes the game", 1)]
    [InlineData("has the line cut", 6)]
    [InlineData("falls silent", 1)]
    public void Whose_first_opponent_goes_away_before_the_match_still_meets_who_presses_battle_later(string strangers, double seconds)
    {
        using var services = new RunningServices();
        var (ann, bob) = MatchDriver.Pair(services);
        var stranger = new MatchDriver(services.AddPlayerInMenu(seed: 3));
        ann.ClickBattle();
        stranger.ClickBattle();
        // The stranger has to be in a room before going away; otherwise there would be no first
        // opponent to lose.
        ann.Game.RunUntil(() => stranger.Module<IPhotonProtocolModule>().IsInRoom);
        switch (strangers)
        {
            case "leaves":
                stranger.Module<IPhotonProtocolModule>().Disconnect();
                break;
            case "has the line cut":
                stranger.Game.Proxy.Cut();
                break;
            case "falls silent":
                stranger.Game.RoomLink.CutSilently();
                break;
            default:
                stranger.Game.Dispose();
                break;
        }

        ann.Game.Run(seconds);
        // Only after a silent cut does ann's game already announce an opponent. In the other cases
        // the departure is noticed before that, and the text must be missing.
        Assert.Equal(strangers == "falls silent", ann.Game.Texts.Contains("Opponent found!"));
        bob.ClickBattle();
        ann.Game.RunUntil(() => ann.Turn == 0 && bob.Turn == 0);

        // Ann and the stranger are the only others, so a match without a bot means that bob has
        // met ann.
        Assert.False(bob.Module<IPlayerModule>().IsAiGame());
    }

    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_short_break_of_the_line_keeps_nobody_from_who_searches_before_or_after(bool isBefore)
    {
        using var services = new RunningServices();
        var (ann, bob) = MatchDriver.Pair(services);
        if (isBefore)
        {
            ann.ClickBattle();
            ann.Game.Run(1);
        }

        bob.Game.Proxy.Cut();
        ann.Game.Run(3);
        bob.Game.Proxy.Mend();
        bob.ClickBattle();
        // The click after the break brings a warning first, and the search goes on only when its
        // own continue button is pressed.
        bob.Confirm("TitleWarningPlay", "ButtonWarningtPlayContinue");
        ann.Game.Run(1);
        // In this case ann starts one second after bob; in the other she has already searched for
        // four seconds when he clicks.
        if (!isBefore)
        {
            ann.ClickBattle();
        }

        ann.Game.RunUntil(() => ann.Turn == 0 && bob.Turn == 0);

        Assert.False(bob.Module<IPlayerModule>().IsAiGame());
    }

    [ParallelTheory]
    [InlineData(false, 0, 1)]
    [InlineData(true, 13, 15)]
    public void The_bot_comes_at_once_for_who_is_alone_and_later_while_another_only_stands_in_the_hub(bool isAnotherThere, double least, double most)
    {
        using var services = new RunningServices();
        // It is there before the searching player enters. When it is null, the using declaration
        // simply has nothing to dispose.
        using var another = isAnotherThere ? services.AddPlayerInMenu() : null;
        var game = services.AddPlayerInMenu();
        var player = new MatchDriver(game);

        player.ClickBattle();
        var before = game.Platform.Clock.RealTime;
        game.RunUntil(() => game.Shows("Screens/OpponentSearch/txtOpponentFound"));

        Assert.InRange(game.Platform.Clock.RealTime - before, least, most);
        player.RunUntilMayAct();
        Assert.True(player.Module<IPlayerModule>().IsAiGame());
    }

    [Fact]
    public void A_search_can_begin_while_the_last_one_still_gives_way_to_the_hub()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        var transitions = (AppTransitionModule)GameEngine.Module<IAppTransitionModule>();
        // With every event dropped the search cannot get on, so it is still open when GoToMenu is
        // called two seconds later.
        game.RoomLink.Tamper = static _ => null;
        player.ClickBattle();
        game.Run(seconds: 2);
        game.RoomLink.Tamper = null;
        transitions.GoToMenu();
        game.RunUntil(() => transitions.State == AppTransitionModule.ETransitionState.InMenu);
        // Guards the moment that the test is about: the state is already InMenu while the search
        // screen is still moving away. Without this the next call would prove nothing.
        Assert.True(GameEngine.Module<IUIModule>().IsTransitioning(EScreen.OpponentSearchScreen));

        transitions.GoToGame();

        game.RunUntil(static () => GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.OpponentSearchScreen));
        player.RunUntilMayAct();
    }

    [Fact]
    public void Who_waits_for_an_opponent_that_never_gets_ready_is_told_so_and_then_wins()
    {
        using var services = new RunningServices();
        var (one, other) = MatchDriver.Pair(services);
        // Only the other game misses GameReady, so it never gets ready while the first one does
        // and has to wait.
        other.Intercept(static command => command is MatchmakingCommandDto { status: EMatchmakingStep.GameReady } ? null : command);

        one.ClickBattle();
        other.ClickBattle();
        one.Game.RunUntil(() => one.Game.Shows("Screens/PopupPrompt/TitleWaitingForOpponent"));
        one.Game.RunUntil(() => one.ShowsResult);

        one.RunToHub();
        Assert.Equal(1, one.Game.Stored.Matches.Wins);
    }

    /// <summary>
    /// The rows expect steps of 100 around the trophies: three attempts give 300, a second attempt
    /// after 10 seconds also 300, and one after 100 seconds stops at 5 x 100. At 4000 the lower end
    /// starts from the maximum, 3000 - 100 = 2900, and the upper from the player's own, 4000 + 100.
    /// A first attempt at 50 still gives 100, so time counts from the first attempt.
    /// </summary>
    [Theory]
    [InlineData(1000, new double[] { 0, 2, 4 }, 700, 1300)]
    [InlineData(1000, new double[] { 0, 10 }, 700, 1300)]
    [InlineData(1000, new double[] { 0, 100 }, 500, 1500)]
    [InlineData(4000, new double[] { 0 }, 2900, 4100)]
    [InlineData(0, new double[] { 50 }, -100, 100)]
    public void The_window_of_trophies_widens_with_each_attempt_and_with_those_that_were_missed(int trophies, double[] attempts, int lower, int upper)
    {
        var window = new TrophyBound(new MatchmakingRule(new() { maxTrophies = 3000, maxIteration = 5, trophyRange = 100, iterationDuration = 4 }, new()), trophies);

        // The window remembers earlier attempts, so all of them go through the same object in
        // order; ToArray runs them, and only the last result is compared.
        Assert.Equal((lower, upper), attempts.Select(window.Next).ToArray()[^1]);
    }
}
