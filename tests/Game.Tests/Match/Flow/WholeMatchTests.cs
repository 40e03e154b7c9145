/*
 * Plays whole matches in running games, either one game against the bot or two games paired by
 * MatchDriver.Duel on shared services. A MatchDriver acts for a player directly, while a Pupil
 * plays with the mouse, and time passes as a test calls Run or RunUntil on a game. What a match
 * has left behind is then checked in several places: the end event, the stored trophies, the
 * tracked facts and the HUD. The first two theories share the helper End, which brings about a
 * given ending.
 */
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Flow.Turns;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tests.UI.Match.Hud;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Flow;

public sealed class WholeMatchTests
{
    [ParallelTheory]
    [InlineData(EEndGameCondition.KillHero)]
    [InlineData(EEndGameCondition.PortalRush)]
    [InlineData(EEndGameCondition.Forfeit)]
    public void Alone_a_player_meets_the_bot_within_six_seconds_and_is_back_in_the_hub_with_the_result_twice_over(EEndGameCondition ending)
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        List<(bool HasWon, EEndGameCondition How)> endings = [];
        // Added once and kept for both matches, so the list holds one entry per match; a repeated
        // or missing event would change its length.
        GameOverEvent.Receive.AddListener((winner, how) => endings.Add((winner == player.Id, how)));

        // The second round starts from whatever the first one left behind, so state that was not
        // cleared shows up here.
        for (var match = 0; match < 2; match++)
        {
            player.ClickBattle();
            // Nobody else is looking for a match, so these six seconds are the longest the search
            // may take before the bot steps in.
            game.Run(seconds: 6);
            Assert.True(GamePlayEngine.IsInGame);
            player.RunUntilMayAct();
            End(ending, player, opponent: null);
            player.RunToHub();
        }

        // Only by forfeiting does the player lose here. A win must leave trophies above zero and a
        // loss must not, and the two matches must give two starts and two facts of the matching
        // outcome.
        var hasWon = ending != EEndGameCondition.Forfeit;
        Assert.Equal([(hasWon, ending), (hasWon, ending)], endings);
        Assert.Equal(hasWon, game.Stored.Matches.Trophies > 0);
        Assert.Equal((2, 2), (game.Tracked.Count(fact => fact.StartsWith("Game_Start")), game.Tracked.Count(fact => fact.StartsWith(hasWon ? "Game_Win" : "Game_Lost"))));
    }

    [ParallelTheory]
    [InlineData(EEndGameCondition.KillHero)]
    [InlineData(EEndGameCondition.PortalRush)]
    [InlineData(EEndGameCondition.Forfeit)]
    [InlineData(EEndGameCondition.Disconnected)]
    public void Two_games_find_each_other_see_the_same_end_and_play_again(EEndGameCondition ending)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        // The first player brings about each ending: killing the hero or holding the portal wins
        // it the match, while forfeiting or dropping out hands the match to the second.
        var winner = ending is EEndGameCondition.Forfeit or EEndGameCondition.Disconnected ? second : first;
        var expected = (winner.Id, ending);
        (PlayerId, EEndGameCondition)? seen = null;
        // The event is reached statically, so the second game is made current first; the end is to
        // be heard where the opponent sits, even when the first game is restarted.
        second.Game.Platform.MakeCurrent();
        GameOverEvent.Receive.AddListener((who, how) => seen = (who, how));

        End(ending, first, second);
        // The opponent has to be shown the forfeit, so its banner is awaited before either game is
        // taken back to the hub.
        if (ending == EEndGameCondition.Forfeit)
        {
            second.Game.RunUntil(() => HudFixture.ViewOf(second.Game).CharacterTurns.ForfeitBannerTxt.Object.IsActive);
        }

        // A restarted game is told about the match it lost and has to confirm this on its way to
        // the hub; the other game gets no such question.
        if (ending == EEndGameCondition.Disconnected)
        {
            first.Confirm("TitleMatchLost", "ConfirmMatchCanceled");
        }

        first.RunToHub();
        second.RunToHub();

        Assert.Equal(expected, seen);
        // Exactly one side may have gained trophies: for KillHero the pair is (true, false), for
        // Forfeit (false, true).
        Assert.Equal((winner == first, winner == second), (first.Game.Stored.Matches.Trophies > 0, second.Game.Stored.Matches.Trophies > 0));
        (first, second) = MatchDriver.Begin(first, second);
        // The pair was just assigned anew from Begin, so from here on the names follow the new
        // match and not the one before.
        first.Strike();
        first.EndTurn();
        second.RunUntilMayAct();
        // The second game may act only once the turn has passed to it, so by now it must have
        // applied the strike as well.
        Assert.Equal(first.Units, second.Units);
    }

    [Fact]
    public void Two_windows_of_different_shapes_play_a_whole_match_with_the_mouse()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        first.Game.Platform.Screen.Resize(1920, 1080);
        second.Game.Platform.Screen.Resize(540, 960);
        (MatchDriver Player, Pupil Mouse)[] players = [(first, new Pupil(first.Game)), (second, new Pupil(second.Game))];

        // Even turns belong to the first player and odd ones to the second. With turn = 3 the
        // second player is picked, and its mouse plays until its own turn counter goes beyond 3.
        for (var turn = 0; !first.ShowsResult; turn++)
        {
            // Bounds the loop, which would otherwise run forever if the mice never brought the
            // match to an end.
            Assert.True(turn < 100, $"The match does not end: {first.Units}");
            var (player, mouse) = players[turn % 2];
            // The match may end during the opponent's turn, so waiting for MayAct alone could
            // hang.
            player.Game.RunUntil(() => player.MayAct || player.ShowsResult);
            // At the start of a turn both games must hold the same units. Once the result shows,
            // the comparison is dropped.
            Assert.True(player.ShowsResult || first.Units == second.Units, $"{first.Units}\n{second.Units}");
            mouse.PlayUntil(() => player.Turn > turn || player.ShowsResult);
        }

        // The loop watches only the first game, so the second may still have the end ahead of it.
        second.Game.RunUntil(() => second.ShowsResult);
    }

    [Fact]
    public void Both_players_read_at_the_beginning_of_their_turn_when_a_hero_on_a_portal_ends_the_match()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);

        // The hero stays on the portal through the opponent's turn. The opponent reads its note
        // when that turn begins, the owner of the hero a turn later, and neither sees the other's
        // note.
        first.GoToEnemyPortal();
        first.EndTurn();
        second.RunUntilMayAct();
        second.Game.Run(seconds: 1);
        Assert.Equal((true, false), (Reads(second, "txtPortalHeld"), Reads(first, "txtPortalWon")));

        second.EndTurn();
        first.RunUntilMayAct();
        first.Game.Run(seconds: 1);
        Assert.Equal((false, true), (Reads(second, "txtPortalHeld"), Reads(first, "txtPortalWon")));

        static bool Reads(MatchDriver player, string note) => player.Game.Shows($"Screens/HudScreen/{note}");
    }

    [Fact]
    public void The_clock_ends_a_turn_whose_player_does_not_and_each_turn_moves_the_day_on()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        List<EGameState> states = [];
        // Subscribed after the match has begun, so the first player's opening turn is not in the
        // list.
        first.Module<IGameFlowModule>().GameStateTracker.Changed += states.Add;

        // At once, as nothing plays: the room's clock would leave four more seconds to an action under way.
        first.Game.Run(seconds: 40);
        // After 40 seconds turn 0 still runs, and two seconds later it is over without anybody
        // ending it, so the limit lies between the two.
        Assert.Equal((0, true, false), (first.Turn, first.MayAct, second.MayAct));
        first.Game.Run(seconds: 2);
        Assert.Equal((1, false), (first.Turn, first.MayAct));
        second.RunUntilMayAct();
        second.EndTurn();
        first.RunUntilMayAct();

        // Seen from the first game: each change of turn passes through None before the next side's
        // state is set.
        Assert.Equal([EGameState.None, EGameState.OpponentTurn, EGameState.None, EGameState.PlayerTurn], states);
        // Two turns have ended, one by the clock and one by the player, and the cycle has moved by
        // one for each.
        Assert.All([first, second], player => Assert.Equal((2, 2), (player.Turn, player.Module<IClockModule>().EffectiveState.NormalizedCycle)));
    }

    [Fact]
    public void An_emote_reaches_both_games_and_an_unknown_one_neither()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        List<string> shown = [];
        first.Module<IEmoteModule>().EmoteShown.AddListener((sender, emote) => shown.Add($"first sees {emote.Id.Name} of {sender}"));
        second.Module<IEmoteModule>().EmoteShown.AddListener((sender, emote) => shown.Add($"second sees {emote.Id.Name} of {sender}"));

        // The unknown emote goes first, so it has at least as much time to arrive as the known one
        // that is expected.
        second.Module<IEmoteModule>().SendEmote(new EmoteId("Unheard"));
        second.Module<IEmoteModule>().SendEmote(new EmoteId("Hello"));
        first.Game.Run(seconds: 0.5);

        // Sorted, because which of the two games shows the emote first does not matter.
        Assert.Equal([$"first sees Hello of {second.Id}", $"second sees Hello of {second.Id}"], shown.Order());
        // The facts of both games are joined before counting: an emote is tracked once, not once
        // for each game that shows it.
        Assert.Equal("InGame_Emojis_Used Emojis_Name=Hello", Assert.Single(first.Game.Tracked.Concat(second.Game.Tracked), fact => fact.Contains("Emojis")));
    }

    [ParallelTheory]
    [InlineData(1, "Vorira", "Game_Win", 2)]
    [InlineData(6, "Challenger", "Training_01_Win", 7)]
    public void The_tutorials_battles_are_played_against_the_bot_under_names_of_their_own(int step, string opponent, string fact, int stepAfter)
    {
        // Three dollar signs make only triple braces insert a value, so the JSON keeps its own;
        // step 1 gives {"newUser": {"onboardingStep": 1}}.
        using var game = RunningGame.InMenu($$$"""{"newUser": {"onboardingStep": {{{step}}}}}""");
        var (player, pupil) = (new MatchDriver(game), new Pupil(game) { IsInHurry = true });

        pupil.PlayUntil(() => player.MayAct);
        Assert.Equal(
            ("Apprentice", opponent), (player.Module<IPlayerModule>().GetLocalPlayerInfo().Name, player.Module<IPlayerModule>().GetRemotePlayerInfo().Name));
        pupil.PlayUntil(() => player.ShowsResult);
        player.RunToHub();

        Assert.Contains(game.Tracked, tracked => tracked.StartsWith(fact));
        Assert.Equal(stepAfter, (int)GameEngine.Module<ITutorialModule>().CurrentMainStep);
    }

    [Fact]
    public void Without_a_result_the_hub_still_gets_what_the_match_has_brought()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        // With its listener gone, the update at the end of the match goes unheard, so the trophies
        // checked below have to reach the hub another way.
        game.Read(() => GameEngine.Module<INetworkModule>().SocketEvents).RemoveListener<EndOfGamePlayerUpdate>();

        player.KillEnemyHero();
        player.RunToHub();

        Assert.True(game.Stored.Matches.Trophies > 0);
    }

    [Fact]
    public void A_second_word_of_the_end_is_ignored()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.Forfeit();
        // The first end must have been taken in before the second is pushed, otherwise the two
        // would compete.
        game.RunUntil(static () => GamePlayEngine.GameIsOver);

        // This names another cause than the forfeit; if it were handled, a Game_Fail fact would
        // give it away.
        player.Module<ICommandModule>().Queue.Push(GameEventCode.gameOver, new GameOverDto { winCondition = EEndGameCondition.MatchCanceled });
        player.RunToHub();

        Assert.DoesNotContain(game.Tracked, fact => fact.StartsWith("Game_Fail"));
    }

    [Fact]
    public void A_frame_in_which_nothing_happens_allocates_nothing()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        // Lets whatever the start of the turn sets off come to rest before 300 frames are
        // measured, of which at most 25 may allocate.
        game.Run(seconds: 3);

        // Pings and the questions for the time are the few others.
        Assert.InRange(Enumerable.Range(0, 300).Count(_ => game.RunMeasuredFrame() > 0), 0, 25);
    }

    /// <summary>
    /// The player wins with KillHero and PortalRush and loses otherwise. Against the bot the
    /// opponent is null, as nobody has to drive its turns.
    /// </summary>
    private static void End(EEndGameCondition ending, MatchDriver player, MatchDriver? opponent)
    {
        switch (ending)
        {
            case EEndGameCondition.KillHero:
                player.KillEnemyHero();
                break;
            case EEndGameCondition.PortalRush:
                // The hero has to remain on the portal while the opponent takes a whole turn; the
                // match is then decided in the player's next turn, which is ended too.
                player.GoToEnemyPortal();
                player.EndTurn();
                opponent?.EndTurn();
                player.EndTurn();
                break;
            case EEndGameCondition.Forfeit:
                player.Forfeit();
                break;
            default:
                // Stands for Disconnected: the game goes away in mid-match without a word to the
                // room.
                player.Game.Restart();
                break;
        }
    }
}
