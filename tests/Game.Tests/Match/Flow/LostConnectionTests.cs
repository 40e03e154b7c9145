/*
 * Breaks the connection at different moments, from the search for an opponent to the return to the
 * hub, and checks that both games end up in the same place. RoomLink carries the messages of the
 * match: it can be cut openly or silently, and Tamper and Intercept change or withhold single
 * messages. Proxy is cut where the result has to be fetched late as well. A typical test starts a
 * duel, disturbs one game, mends the line and then compares units, turns, popups or stored
 * trophies. Many finish with a new match or a walk to the hub, which would fail if something were
 * left over.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Tests.Meta;
using Fennow.Game.Tests.Meta.Social.Clans;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Flow;

public sealed class LostConnectionTests
{
    [ParallelTheory]
    [InlineData(1, 1)]
    [InlineData(1, 12)]
    [InlineData(6, 3)]
    public void Lost_in_the_search_it_goes_on_as_soon_as_the_line_is_back(double searched, double lost)
    {
        using var services = new RunningServices();
        var (one, other) = MatchDriver.Pair(services);

        one.ClickBattle();
        one.Game.Run(searched);
        Cut(one, lost);
        // The search must still be on after the break, with its cancel button in reach and no
        // popup over it. The opponent joins only afterwards, so the match can't have been made
        // before the line was lost.
        Assert.Equal((false, true), (one.HasPopup, one.Game.CanClick("cancelButton")));
        one.Game.Run(seconds: 2);

        other.ClickBattle();
        other.Game.RunUntil(() => one.Turn == 0 && other.Turn == 0);
    }

    [ParallelTheory]
    [InlineData(EMatchmakingStep.UsersJoined)]
    [InlineData(EMatchmakingStep.SetupGame)]
    public void Lost_at_a_gate_the_player_comes_back_to_the_hub_and_the_other_meets_the_bot(EMatchmakingStep step)
    {
        using var services = new RunningServices("""{"room": {"unpairedSec": 0}}""");
        var (one, other) = MatchDriver.Pair(services);
        var isThere = false;
        // Once the step has been told, commands other than UsersJoined are withheld. For
        // UsersJoined the message itself still arrives and what follows is lost; for SetupGame
        // that very message is lost as well. The player is thus stuck exactly at the gate.
        one.Intercept(command =>
        {
            isThere |= command is MatchmakingCommandDto told && told.status == step;
            return isThere && command is not MatchmakingCommandDto { status: EMatchmakingStep.UsersJoined } ? null : command;
        });

        one.ClickBattle();
        other.ClickBattle();
        one.Game.RunUntil(() => isThere);
        one.Game.Run(seconds: 0.1);
        Cut(one, seconds: 3);
        // Nothing may be withheld from here on, because the same two players begin another match
        // at the end.
        one.Game.RoomLink.Tamper = null;
        one.Confirm("TitleReconnectionFail");
        other.RunUntilMayAct();
        // The other player isn't sent back to the hub but gets a match against the bot, and has to
        // give it up to be free again.
        Assert.True(other.Module<IPlayerModule>().IsAiGame());
        other.Forfeit();

        one.RunToHub();
        other.RunToHub();
        MatchDriver.Begin(one, other);
    }

    [Fact]
    public void Lost_in_the_introduction_the_player_says_again_that_they_are_ready()
    {
        using var services = new RunningServices();
        var (one, other) = MatchDriver.Pair(services);
        // Cuts the line in the moment the new game is about to begin, before the player can have
        // been reported as ready.
        one.Module<IGameFlowModule>().NewGameWillBegin += one.Game.RoomLink.Cut;

        one.ClickBattle();
        other.ClickBattle();
        // Waits for both the reconnection popup and a playing match, so that the line is mended
        // after the introduction was passed without it.
        one.Game.RunUntil(() => one.Game.Shows("Screens/PopupPrompt/TitleReconnection") && one.Module<IGameFlowModule>().IsGamePlaying());
        one.Game.RoomLink.Mend();
        one.Game.Run(seconds: 3);

        // Both stand in turn 0 without a popup. If the readiness weren't said again, the match
        // would not start.
        Assert.Equal((0, 0, false, false), (one.Turn, other.Turn, one.HasPopup, other.HasPopup));
    }

    [ParallelTheory]
    [InlineData(0.1)]
    [InlineData(5)]
    public void Lost_in_the_middle_of_ones_own_cast_the_damage_and_the_end_of_the_turn_are_told_when_the_line_is_back(double seconds)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var before = first.Units;

        first.Strike();
        first.Game.Run(seconds: 0.1);
        // Cut without the game being told, so it goes on as if its messages arrived. The strike's
        // damage and the end of the turn both go into the dead line.
        first.Game.RoomLink.CutSilently();
        first.EndTurn();
        first.Game.Run(seconds);
        // An open cut with an immediate mend makes the game notice the loss and reconnect.
        Cut(first, seconds: 0);
        first.Game.Run(seconds: 4);

        Assert.NotEqual(before, first.Units);
        // The opponent may act in turn 1 and has the same units, so the damage and the end of the
        // turn were both delivered afterwards.
        Assert.Equal((1, true, first.Units), (first.Turn, second.MayAct, second.Units));
    }

    [ParallelTheory]
    [InlineData(0)]
    [InlineData(1)]
    public void Lost_in_the_opponents_turn_a_game_catches_up_with_the_board_and_the_turn(int turnsEnded)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);

        // The line is lost before the strike, so the second game misses the blow, the walk to the
        // portal and, in one case, the end of the turn.
        second.Game.RoomLink.Cut();
        first.Strike();
        first.GoToEnemyPortal();
        first.RunUntilAtRest();
        if (turnsEnded > 0)
        {
            first.EndTurn();
        }

        // Makes sure that there is something to catch up with, or the comparison below would prove
        // nothing.
        Assert.NotEqual(first.Units, second.Units);
        Cut(second, seconds: 5);
        second.Game.Run(seconds: 2);
        Assert.Equal((first.Units, turnsEnded, turnsEnded > 0, false), (second.Units, second.Turn, second.MayAct, second.HasPopup));

        // Whatever the resynchronisation has blocked is open again in the game's own turn.
        if (turnsEnded == 0)
        {
            // The second player needs a turn of its own here, since outgoing commands stay blocked
            // until then. Its forfeit reaches the opponent only if that block is gone.
            first.EndTurn();
        }

        second.Forfeit();
        first.RunToHub();
    }

    [Fact]
    public void After_half_a_minute_of_silence_the_match_goes_on_and_only_the_other_player_has_read_that_somebody_is_away()
    {
        const string Away = "Screens/HudScreen/txtOpponentAway";
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        second.Game.ExpectsErrors = true;

        // Just before the opponent would have been heard again.
        var isHeard = false;
        second.Intercept(command =>
        {
            isHeard |= command is PingCommandDto;
            return command;
        });
        // A ping marks the last sign of life from the opponent, and the break is timed from it.
        second.Game.RunUntil(() => isHeard);
        second.Game.Run(seconds: 4.5);
        second.Game.Proxy.Drop("/");
        second.Game.RoomLink.CutSilently();

        var (sawAway, wasBlamed) = (false, false);
        // Looks twice a second for 28 seconds and keeps what was seen once, because the label may
        // come and go in between.
        for (var end = second.Game.Platform.Clock.RealTime + 28; second.Game.Platform.Clock.RealTime < end; second.Game.Run(seconds: 0.5))
        {
            sawAway |= first.Game.Shows(Away);
            wasBlamed |= second.Game.Shows(Away);
        }

        // Only the proxy is mended by the test. The match must go on without a popup, after the
        // waiting player has seen the notice and the lost one has not.
        second.Game.Proxy.Mend();
        second.Game.Run(seconds: 5);

        Assert.Equal((true, false), (sawAway, wasBlamed));
        Assert.Equal((false, true), (second.HasPopup, second.Game.Read(static () => GamePlayEngine.IsInGame)));
    }

    [Fact]
    public void What_the_beginning_of_a_missed_turn_has_set_off_counts_once()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var burning = first.Hero.Id;
        first.Burn(burning);
        second.Burn(burning);
        first.EndTurn();
        second.RunUntilMayAct();
        var before = first.Units;
        // The second game doesn't hear that the next turn has started and must find it out for
        // itself. The burn that hurts at that start may then come both from the room's state and
        // from the turn's own beginning, but has to count once.
        second.Intercept(static command => command is StartTurnCommandDto ? null : command);
        second.EndTurn();
        second.Game.Run(seconds: 12);

        Assert.NotEqual(before, first.Units);
        // Turn 2 is the first player's second turn. Equal units rule out a burn that is missing or
        // doubled.
        Assert.Equal((2, first.Units), (second.Turn, second.Units));
    }

    [Fact]
    public void Lost_across_the_end_a_game_finds_it_in_the_room_and_fetches_its_result()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        second.Game.ExpectsErrors = true;

        // The forfeit and the whole end of the match pass while the second game is away, so no
        // live message can tell it of its victory.
        second.Game.Proxy.Cut();
        first.Forfeit();
        first.RunToHub();
        second.Game.Proxy.Mend();
        second.RunToHub();

        Assert.True(second.Game.Stored.Matches.Trophies > 0);
        // The end is tracked once, even though it is found in the room and its result is fetched
        // separately.
        Assert.Single(second.Game.Tracked, fact => fact.StartsWith("Game_Forfeit"));
    }

    [ParallelTheory]
    [InlineData(true, 3)]
    [InlineData(true, 40)]
    [InlineData(false, 3)]
    [InlineData(false, 40)]
    public void Lost_while_a_hero_falls_both_games_still_show_the_end(bool isWinner, double seconds)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        // Either the one who strikes or the one whose hero falls loses the line, half a second
        // after the blow, when the fall is still being shown.
        var lost = (isWinner ? first : second).Game;
        lost.ExpectsErrors = true;
        first.KillEnemyHero();
        first.Game.Run(seconds: 0.5);

        lost.Proxy.Cut();
        lost.Run(seconds);
        lost.Proxy.Mend();
        // Both results must appear whether the break was short or lasted 40 seconds. The trophies
        // are then checked on both sides, since a lost game must not take itself for the winner.
        first.Game.RunUntil(() => first.ShowsResult && second.ShowsResult);

        first.RunToHub();
        second.RunToHub();
        Assert.Equal((true, false), (first.Game.Stored.Matches.Trophies > 0, second.Game.Stored.Matches.Trophies > 0));
    }

    [Fact]
    public void Lost_with_the_last_blow_it_still_wins_the_match()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);

        first.KillEnemyHero();
        // Follows the killing blow without a pause, so the blow may not have been reported yet
        // when the line goes.
        Cut(first, seconds: 3);

        first.RunToHub();
        second.RunToHub();
        Assert.True(first.Game.Stored.Matches.Trophies > 0);
    }

    [ParallelTheory]
    [InlineData(true, 3)]
    [InlineData(true, 40)]
    [InlineData(false, 3)]
    [InlineData(false, 40)]
    public void Lost_at_the_result_the_player_comes_to_the_hub_with_all_that_the_match_has_brought(bool leavesMeanwhile, double seconds)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        first.Game.ExpectsErrors = true;
        first.KillEnemyHero();
        first.Game.RunUntil(() => first.ShowsResult);

        first.Game.Proxy.Cut();
        // Leaving through the button while the line is down must work as well as staying. Either
        // way the reward has to be stored by the time the hub is reached.
        if (leavesMeanwhile)
        {
            first.Game.Click("doneButton");
        }

        first.Game.Run(seconds);
        first.Game.Proxy.Mend();
        first.RunToHub();

        Assert.True(first.Game.Stored.Matches.Trophies > 0);
    }

    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lost_for_good_or_slept_through_the_player_reads_that_the_match_is_lost_and_the_opponent_wins(bool isAsleep)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);

        if (isAsleep)
        {
            // A hang stops the game itself and not its line. After 55 seconds it wakes up to a
            // match that was decided without it.
            first.Game.Hang(seconds: 55);
        }
        else
        {
            first.Game.RoomLink.CutSilently();
        }

        first.Game.RunUntil(() => first.Game.Shows("Screens/PopupPrompt/TitleReconnectionFail"));
        // The loss of the match has its own prompts, so the general message about the host must
        // not lie over them.
        Assert.False(first.Game.Shows("The host doesn’t answer"));
        first.Confirm("TitleReconnectionFail");
        first.Confirm("TitleMatchLost", "ConfirmMatchCanceled");
        first.RunToHub();
        Assert.False(GamePlayEngine.IsInGame);
        second.RunToHub();

        Assert.True(second.Game.Stored.Matches.Trophies > 0);
        // One entry is expected, so a loss that is noticed in two ways is still tracked a single
        // time.
        Assert.Single(first.Game.Tracked, "Game_Fail_to_Complete HeroPlayed= Reason=ConnectionLost");
        // The silent cut would otherwise last into the new match. That match shows that the lost
        // one has left nothing behind in either game.
        first.Game.RoomLink.Mend();
        MatchDriver.Begin(first, second);
    }

    [ParallelTheory]
    [InlineData(0)]
    [InlineData(30)]
    public void When_the_host_has_started_again_both_read_that_their_match_does_not_count(double seconds)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        MatchDriver[] players = [first, second];

        // Both hear that the host is going before it is gone.
        services.Rooms.Forget();
        // A short run lets the notice arrive before the proxies are cut.
        first.Game.Run(seconds: 0.1);
        Array.ForEach(players, static player => player.Game.Proxy.Cut());
        first.Game.Run(seconds);
        Array.ForEach(players, static player => player.Game.Proxy.Mend());

        foreach (var player in players)
        {
            player.Confirm("TitleReconnectionFail");
            player.Confirm("TitleMatchCutOff", "ConfirmMatchCanceled");
            player.RunToHub();
            // Neither a win nor a loss is booked for a match that the host has forgotten.
            Assert.Equal((0, 0), (player.Game.Stored.Matches.Trophies, player.Game.Stored.Matches.Losses));
        }
    }

    [Fact]
    public void Whoever_plays_on_at_once_after_the_hosts_restart_does_not_read_that_the_next_match_does_not_count()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);

        services.Rooms.Forget();
        // The line isn't cut here, so both are back in the hub quickly and start anew before the
        // prompt about the old match could have come up.
        first.Confirm("TitleReconnectionFail");
        second.Confirm("TitleReconnectionFail");
        first.Game.RunUntil(() => first.IsInHub);
        var (winner, _) = MatchDriver.Begin(first, second);
        winner.KillEnemyHero();
        winner.LeaveMatch();
        winner.Game.Run(seconds: 3);

        // A notice kept from the forgotten match would turn up as a popup after this victory.
        Assert.Equal((true, false), (winner.Game.Stored.Matches.Trophies > 0, winner.HasPopup));
    }

    [Fact]
    public void Who_has_read_that_closing_the_game_loses_the_match_is_not_told_again()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();

        // Posted and not called directly, so that the prompt which asks about closing can be
        // answered by the click on the next line.
        game.Platform.Answers.Post(game.Platform.Application.Close);
        game.Click("Screens/ForfeitPrompt/close");
        game.Restart();
        // The restarted game first has to learn of the loss. The five seconds after that give a
        // late prompt time to show itself.
        game.RunUntil(() => game.Stored.Matches.Losses == 1);
        game.Run(seconds: 5);

        Assert.False(player.HasPopup);
    }

    [Fact]
    public void Closed_by_the_host_during_the_match_up_it_leaves_nothing_over_the_hub()
    {
        using var game = RunningGame.InMenu();
        var match = new MatchDriver(game);
        match.ClickBattle();
        // The match-up screen is still open when the host closes the match, so this screen is what
        // could be left lying over the hub.
        game.RunUntil(static () => GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.MatchUpScreen));

        // Turns whatever message comes next into the closing of the room.
        game.RoomLink.Tamper = static _ => new ServiceMessage.Closed("The host is going.");
        match.Confirm("TitleReconnectionFail");
        match.Confirm("TitleMatchCutOff", "ConfirmMatchCanceled");
        game.RunUntil(() => match.IsInHub);
        game.Run(seconds: 1);

        Assert.False(GameEngine.Module<IUIModule>().HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true), game.ToString());
    }

    [Fact]
    public void After_a_crash_the_player_reads_that_the_match_is_lost_and_the_opponent_hears_of_it_as_soon()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        // Gives the player something to lose: the defeat takes the 200 trophies down to 180. From
        // 0 a loss could not be told from no change.
        first.Game.Give(static stored => (stored.Matches.Tier, stored.Matches.Trophies) = (2, 200));

        // The room hears nothing of the end of the program.
        first.Game.RoomLink.CutSilently();
        first.Game.Restart(toMenu: false);
        first.Game.RoomLink.Mend();
        // The opponent has to read of the crash before the first player is back in the menu, so
        // the restart itself must bring the news to the room.
        second.Game.RunUntil(() => second.Game.Shows("Screens/HudScreen/txtOpponentGone"));
        first.Game.RunToMenu();
        first.Confirm("TitleMatchLost", "ConfirmMatchCanceled");

        first.RunToHub();
        second.RunToHub();
        Assert.Equal((180, true), (first.Game.Stored.Matches.Trophies, second.Game.Stored.Matches.Trophies > 0));
        // The prompt was confirmed before this second restart, so it must not come again.
        first.Game.Restart();
        first.Game.Run(seconds: 3);
        Assert.False(first.HasPopup);
    }

    [Fact]
    public void What_a_match_brings_when_it_has_been_left_shows_in_the_hub()
    {
        using var services = new RunningServices();
        var (winner, loser) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());
        var gold = winner.Stored.Gold;

        winner.Beat(loser);
        // The hub shows what the inventory holds. The test waits until the gold has risen there,
        // and half a second later the shown state must agree with the stored one.
        winner.WaitUntil(() => GameEngine.Module<IInventoryModule>().SoftCurrency > gold);
        winner.Run(seconds: 0.5);

        winner.AssertInStep();
    }

    [Fact]
    public void The_end_of_a_turn_and_the_resynchronisation_wait_for_a_cast_that_no_command_holds()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var (attacker, target) = (first.Hero, first.EnemyHero);
        var attack = first.Module<IEntityModule>().GetEntityBasicAttack(attacker.Id, isRanged: false);
        var before = first.HealthOf(target);

        // As a status would start it, and on the watching game later.
        first.Module<ISpellModule>().Cast(attack, [first.TileOf(target)], attacker.Id);
        first.EndTurn();
        first.Game.RunUntil(() => first.HealthOf(target) < before);
        // The watching game casts later, when the damage is already done in the first. If its turn
        // or its resynchronisation didn't wait, the blow would be missing or counted twice.
        second.Module<ISpellModule>().Cast(attack, [second.TileOf(target)], attacker.Id);
        var units = first.Units;
        second.RunUntilMayAct();

        Assert.Equal((units, units), (first.Units, second.Units));
    }

    [Fact]
    public void Back_from_a_lost_connection_in_the_opponents_turn_a_game_keeps_quiet_until_the_next()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var commands = second.Module<ICommandModule>();

        Cut(second, seconds: 0.1);
        second.Game.Run(seconds: 3);
        // Three seconds after the return the block is still there, because this is the opponent's
        // turn. It lifts when the player's own turn begins.
        Assert.True(commands.BlockOutGoingCommand);
        first.EndTurn();
        second.RunUntilMayAct();

        Assert.False(commands.BlockOutGoingCommand);
    }

    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_turn_or_an_end_that_a_resynchronisation_has_dropped_is_found_at_once(bool givesUp)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        first.EndTurn();
        second.RunUntilMayAct();

        // The first game is back from a lost connection, but still busy with a long queue.
        for (var frames = 0; frames < 240; frames++)
        {
            // Empty updates change nothing on the board, but 240 of them keep the queue busy and
            // so stretch the resynchronisation.
            first.Module<ICommandModule>().Queue.Push(GameEventCode.updateEntityAction, new UpdateEntityActionsDtos());
        }

        Cut(first, seconds: 0.1);
        // The other player must act inside this stretch, while incoming commands are still
        // dropped.
        first.Game.RunUntil(static () => GamePlayEngine.IsResynching);
        (givesUp ? (Action)second.Forfeit : second.EndTurn)();
        first.Game.Run(seconds: 5);

        // Proves that the command really was dropped. Otherwise the test would pass on ordinary
        // delivery.
        Assert.Contains(first.Game.Log, entry => entry.Message.StartsWith("Received but BLOCKED"));
        Assert.True(givesUp ? GamePlayEngine.GameIsOver : first.Turn == 2 && first.MayAct);
    }

    [ParallelTheory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Cut_mutated_and_unknown_events_and_properties_keep_no_game_from_the_hub(int seed)
    {
        // The seed feeds both the services and the random damage below, so that a failing case can
        // be repeated.
        using var services = new RunningServices(roomsInMemory: true, seed: seed);
        var (first, second) = MatchDriver.Duel(services);
        var random = new Random(seed);
        second.Game.ExpectsErrors = first.Game.ExpectsErrors = true;
        // One game event in six gets a code from 0 to 29, and the others go through Spoil. Of the
        // properties, byte arrays are spoilt too, and one in four of the remaining values becomes
        // a question mark. Other messages pass unchanged.
        second.Game.RoomLink.Tamper = message => message switch
        {
            ServiceMessage.GameEvent raised when random.Next(6) == 0 => raised with { Code = (byte)random.Next(30) },
            ServiceMessage.GameEvent raised => raised with { Content = Spoil(raised.Content) },
            ServiceMessage.PropertiesChanged { Changes: var changes } => new ServiceMessage.PropertiesChanged(
                [.. changes.Select(change => new KeyValuePair<string, object?>(change.Key, change.Value is byte[] bytes ? Spoil(bytes) : random.Next(4) == 0 ? "?" : change.Value))]),
            _ => message,
        };

        // Up to three rounds, as long as the first game is still in the match. The waits inside
        // also end when the match does, since the second game may fall out at any point.
        for (var round = 0; round < 3 && IsOn(first); round++)
        {
            first.Strike();
            first.Go(random.Next(63));
            first.EndTurn();
            first.Game.RunUntil(() => second.MayAct || first.MayAct || !IsOn(first));
            if (second.MayAct)
            {
                second.EndTurn();
            }

            first.Game.RunUntil(() => first.MayAct || !IsOn(first));
        }

        if (IsOn(first))
        {
            first.Forfeit();
        }

        // The spoilt game may end in the hub, at a result or with a popup. Which one depends on
        // what was damaged, so all three are accepted.
        second.Game.RunUntil(() => second.IsInHub || second.ShowsResult || second.HasPopup);
        if (second.HasPopup)
        {
            second.Confirm("TitleMatchCanceled", "ConfirmMatchCanceled");
        }

        second.Game.RoomLink.Tamper = null;
        first.LeaveMatch();
        second.LeaveMatch();
        // From here errors count again, and a new match must start cleanly between the same two
        // games.
        second.Game.ExpectsErrors = first.Game.ExpectsErrors = false;
        MatchDriver.Begin(first, second);

        static bool IsOn(MatchDriver player) => player.Game.Read(static () => GamePlayEngine.IsInGame);

        // Works on a copy, so the received array stays as it was. One byte is replaced by a value
        // below 8 or below 256, with even odds. In one case of five the content is cut short,
        // possibly to nothing, in two it is the spoilt copy and in two it is unchanged. The
        // content must hold at least one byte.
        byte[] Spoil(byte[] bytes)
        {
            byte[] spoilt = [.. bytes];
            spoilt[random.Next(bytes.Length)] = (byte)random.Next(random.Next(2) == 0 ? 8 : 256);
            return random.Next(5) switch { 0 => bytes[..random.Next(bytes.Length)], 1 or 2 => spoilt, _ => bytes };
        }
    }

    [ParallelTheory]
    [InlineData("startTurn")]
    [InlineData("gameOver")]
    [InlineData("gameOver", true)]
    [InlineData("room")]
    public void A_game_follows_a_room_that_goes_on_or_closes_without_a_word(string lost, bool isUnreadable = false)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        second.Game.ExpectsErrors = isUnreadable;
        // For the room, each message becomes a return to the lobby. Otherwise the event with the
        // given name is withheld, and the game must learn of the turn or the end from the room's
        // properties. In the unreadable case the property for the end is replaced as well, if it
        // comes as the single change in its message.
        second.Game.RoomLink.Tamper = message => message switch
        {
            _ when lost == "room" => new ServiceMessage.BackInLobby(),
            ServiceMessage.GameEvent raised when GameEventCode.Get(raised.Code).DebugName == lost => null,
            ServiceMessage.PropertiesChanged { Changes: [{ Key: var key }] } when isUnreadable && key == RoomProperties.GameOver.Name =>
                new ServiceMessage.PropertiesChanged([new(key, "?")]),
            _ => message,
        };

        (lost == "gameOver" ? (Action)first.Forfeit : first.EndTurn)();
        second.Game.Run(seconds: 7);

        // After seven seconds the second game has to stand where the room is: in its own turn, at
        // the result or at the notice that the match was cancelled.
        Assert.True(lost switch
        {
            "startTurn" => second.MayAct,
            "gameOver" => second.ShowsResult,
            _ => second.Game.Shows("Screens/PopupPrompt/TitleMatchCanceled"),
        });
    }

    /// <summary>
    /// An open break of the match's line, during which the player's game keeps running. With 0
    /// seconds it is mended at once, which still forces a reconnection.
    /// </summary>
    private static void Cut(MatchDriver player, double seconds)
    {
        player.Game.RoomLink.Cut();
        player.Game.Run(seconds);
        player.Game.RoomLink.Mend();
    }
}
