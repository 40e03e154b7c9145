/*
 * Checks when orders, button presses and bot decisions take effect, and how the player module
 * describes both clients. Tests of a person use Seat, which taps, presses HUD buttons and lists
 * the commands sent; tests of bots and modules drive a DrawnMatch directly. With isOneTap a tap
 * stays pending until TimeSelectionTimer has passed, and many cases step in during that gap or
 * while an action is still playing. The expected strings therefore fix the order of the commands
 * as well as their content.
 */
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Entities.Players;

public sealed class ControllerTests
{
    /// <summary>
    /// Player ids are 1 and 2, so 3 - local is the other one: 3 - 1 = 2 and 3 - 2 = 1. The master
    /// stays player 1 on both clients, while the list of controllers starts with the local player
    /// and only player 2 sees the board flipped.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Both_clients_know_the_same_players_each_from_its_own_side(int local, bool isFlipped)
    {
        using var match = DrawnMatch.OnBoard("flat 2x2", local).Begin();
        var players = match.Module<IPlayerModule>();

        Assert.Equal((local, 3 - local, 1), (players.LocalPlayerId.Id, players.RemotePlayerId.Id, players.MasterPlayerId.Id));
        Assert.Equal(isFlipped, players.IsFlippedBoard());
        Assert.Equal([local, 3 - local], players.AllPlayersControllers.Select(static controller => controller.PlayerId.Id));
        Assert.Equal(players.LocalPlayerId, players.OpponentId(PlayerId.Gaia));
        // Player 1 has a controller already, and a second one for the same player is refused.
        Assert.Throws<InvalidOperationException>(() => players.CreateController(LocalMatch.First, EPlayerControllerType.Ai));
        Assert.False(players.IsRemotePlayerReady());
        match.Local.Client.Set(players.RemotePlayerId, PlayerProperties.PlayerReady, true);
        Assert.True(players.IsRemotePlayerReady());

        match.Local.End();
        // Ending the match clears the local id and the controllers, yet asking for a player's info
        // still gives a usable name.
        Assert.Equal((PlayerId.Invalid, 0, "Player 2"), (players.LocalPlayerId, players.AllControllers.Count, players.GetPlayerInfo(LocalMatch.Second).Name));
    }

    /// <summary>
    /// A button lets the pending order go first, but another order for the same unit replaces it:
    /// c4 then e5 sends one move with an attack, not two commands. A tap on i7 takes the order
    /// back, so only the end of the turn is sent.
    /// </summary>
    [Theory]
    [InlineData("c4", "end turn", "move b4 c4, end turn")]
    [InlineData("a5", "end turn", "BasicMelee a5, end turn")]
    [InlineData("d4 e5", "end turn", "move b4 c4 d4! and BasicMelee e5, end turn")]
    [InlineData("c4", "forfeit", "move b4 c4, forfeit")]
    [InlineData("c4", "card", "move b4 c4, SunBolt01 e5")]
    [InlineData("d4", "portrait", "move b4 c4 d4!, BasicMelee e5")]
    [InlineData("c4", "c2", "move b4 c4, move c2 d3 d4! and BasicMelee e5")]
    [InlineData("c4", "e5", "move b4 c4 d4! and BasicMelee e5")]
    [InlineData("c4 i7", "end turn", "end turn")]
    public void Whatever_comes_after_a_tapped_order_waits_for_it(string taps, string then, string sent)
    {
        using var seat = new Seat(isRight: true).Hero("b4", cards: ["SunBolt"]).Unit("gnome", "c2", "MadGnome").Unit("foe", "e5", "RukGolem").Unit("foe bee", "a5")
            .Begin(isOneTap: true).Tap(taps);

        // Twice, as an impatient player does.
        for (var i = 0; i < 2; i++)
        {
            // Every arm returns the seat, so the result can be dropped; a word that names no
            // button is taken as a tile to tap.
            _ = then switch
            {
                "end turn" => seat.Press(static hud => hud.PressEndTurn()),
                "forfeit" => seat.Press(static hud => hud.ConfirmForfeit()),
                "portrait" => seat.Press(static hud => hud.SelectHero(new PlayerId(2))),
                "card" => seat.Press(hud => hud.SelectCard(seat.Match.Spell("SunBolt"))),
                _ => seat.Tap(then),
            };
        }

        // The first Wait lets the held orders out. The tap on e5 then gives a selected card or
        // hero its target, and adds nothing once the turn has ended or the match was forfeited.
        Assert.Equal(sent, seat.Wait().Tap("e5").Wait().Actions);
    }

    /// <summary>
    /// The gnome on d5 is ordered to strike c4, and the press and both taps follow at once. The
    /// choice and its tap are kept and sent after the strike, as in BasicMelee c4, move b4 a4. In
    /// the FireBall row neither a spell nor a move may follow.
    /// </summary>
    [Theory]
    [InlineData("SunBolt", "c4", "BasicMelee c4, SunBolt01 c4")]
    [InlineData("portrait", "a4", "BasicMelee c4, move b4 a4")]
    [InlineData("b4", "a4", "BasicMelee c4, move b4 a4")]
    [InlineData("FireBall", "d6", "BasicMelee c4")]
    public void A_press_during_an_action_takes_the_tap_after_it_along(string press, string tap, string sent)
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["SunBolt", "FireBall"]).Unit("gnome", "d5", "MadGnome").Unit("foe", "c4", "RukGolem")
            .Begin(isOneTap: true);
        // 2 mana is enough for SunBolt in the first row; the FireBall row expects that card to be
        // refused.
        seat.Match.Local.Room.SetMana(seat.Player.PlayerId, 2);
        seat.Match.Settle();

        seat.Tap("d5 c4").Press(Choose).Tap(tap).Tap(tap);

        // One Wait for the strike and one for the order that was held back behind it.
        Assert.Equal(sent, seat.Wait().Wait().Actions);

        // Selects by portrait, by a click on the hero's tile or by card. The tile goes through the
        // seat because it is a board click and not a HUD call.
        void Choose(HudEventListener hud)
        {
            if (press == "portrait")
            {
                hud.SelectHero(LocalMatch.First);
            }
            else if (press == "b4")
            {
                seat.Tap(press);
            }
            else
            {
                hud.SelectCard(seat.Match.Spell(press));
            }
        }
    }

    /// <summary>
    /// The end of the turn waits for the action being played and for the order tapped meanwhile. In
    /// the i7 row the tap gives no order, and the turn ends directly after the strike.
    /// </summary>
    [Theory]
    [InlineData("", "a4", "BasicMelee c4, move b4 a4, end turn")]
    [InlineData("SunBolt", "c4", "BasicMelee c4, SunBolt01 c4, end turn")]
    [InlineData("", "i7", "BasicMelee c4, end turn")]
    public void The_turn_ends_after_what_was_tapped_during_an_action(string card, string tap, string sent)
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["SunBolt"]).Unit("foe", "c4", "RukGolem").Begin(isOneTap: true).Tap("c4");
        // Runs just past the timer, so the strike has been confirmed and is under way; the
        // disabled HUD proves that the later input really arrives during an action.
        seat.Match.Game.Run(seconds: seat.Match.Module<IInputModule>().TimeSelectionTimer + 0.1);
        Assert.False(seat.Hud.IsEnabled);

        if (card.Length > 0)
        {
            seat.Hud.SelectCard(seat.Match.Spell(card));
        }

        // A click beside the board takes nothing of it back.
        seat.Tap(tap).Press(static hud => hud.PressEndTurn()).Press(static hud => hud.PressEndTurn()).Tap("a0");

        // Both presses of the button together send one end of turn.
        Assert.Equal(sent, seat.Wait().Wait().Actions);
    }

    [Fact]
    public void An_order_tapped_at_the_last_moment_still_counts_and_the_turn_ends_after_it()
    {
        using var seat = new Seat(isRight: false).Hero("b4").Begin(isOneTap: true).Tap("c4");

        // The move to c4 is still pending here, as no time has passed since the tap.
        RunOutOfTime(seat.Match);

        Assert.Equal("move b4 c4, end turn", seat.Wait().Actions);
    }

    [Fact]
    public void When_time_runs_out_the_turn_ends_and_nothing_counts_until_the_next()
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["FireTrap"]).Begin(isOneTap: true);
        seat.Hud.SelectCard(seat.Match.Spell("FireTrap"));

        RunOutOfTime(seat.Match);
        // The button and the three taps come after the time is up and must leave no command beyond
        // the automatic end of the turn.
        seat.Hud.PressEndTurn();
        seat.Tap("c4 b4 c4").Wait();
        // Assert.Single also demands that the aimed card was reset exactly once.
        Assert.Equal(("end turn", true, "reset"), (seat.Actions, seat.IsBoardClear, Assert.Single(seat.HudCalls)));

        // Two turns on, past the opponent's, it is this player's turn again.
        seat.Match.NextTurn(2);
        Assert.Equal("end turn, move b4 c4", seat.Tap("c4").Wait().Actions);
    }

    /// <summary>
    /// The whole route must survive, not just its end: c3 d4 still goes by c3, whereas d4 alone
    /// goes by c4. In b1 d1 the first tap selects the gnome, and that choice must last too.
    /// </summary>
    [Theory]
    [InlineData("d4", "move b4 c4 d4!")]
    [InlineData("c3 d4", "move b4 c3 d4!")]
    [InlineData("e5", "move b4 c4 d4! and BasicMelee e5")]
    [InlineData("b1 d1", "move b1 c1 d1")]
    [InlineData("i7", "")]
    public void An_order_that_a_resynchronisation_interrupts_is_carried_out_after_it(string taps, string sent)
    {
        foreach (var isOneTap in new[] { true, false })
        {
            using var seat = new Seat(isRight: false).Hero("b4").Unit("gnome", "b1", "MadGnome").Unit("foe", "e5", "RukGolem").Begin(isOneTap).Tap(taps);
            var marks = seat.Marks;

            // The resynchronisation falls between the tap and its confirmation; afterwards the
            // same marks must show and nothing may have been sent.
            seat.Match.Run(seat.Match.Local.Resync());
            seat.Match.Game.Run();

            Assert.Equal((marks, ""), (seat.Marks, seat.Actions));
            // With one tap the order confirms itself after the wait. With two, the last tile is
            // tapped again, which is d1 for b1 d1.
            Assert.Equal(sent, (isOneTap ? seat : seat.Tap(taps.Split(' ')[^1])).Wait().Actions);
        }
    }

    [Fact]
    public void An_interrupted_order_is_dropped_if_the_corrected_board_forbids_it()
    {
        using var seat = new Seat(isRight: false).Hero("b4").Begin(isOneTap: true).Tap("d4");

        // The golem takes d4 after the tap on it, so the pending move has lost its goal by the
        // time the board is corrected.
        seat.Match.Local.Place(new("RukGolemDefinition"), LocalMatch.Second, seat.Match["d4"]);
        seat.Match.Run(seat.Match.Local.Resync());

        // The left side is evaluated first, so the dropped order is checked before the tap on c3
        // shows that the hero still obeys.
        Assert.Equal(("", "move b4 c3!"), (seat.Wait().Actions, seat.Tap("c3").Wait().Actions));
    }

    [Fact]
    public void After_a_card_the_unit_that_was_selected_before_it_takes_orders_again_if_it_still_can()
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["SunBolt", "FireBall"]).Unit("gnome", "b1", "MadGnome").Unit("foe", "d4", "RukGolem").Begin(isOneTap: true);

        seat.Tap("b1");
        Cast("SunBolt");
        Assert.Equal(seat.Match.Id(seat["gnome"]), seat.Player.SelectedEntity);
        // The tap on c1 moves the gnome without selecting it anew.
        Assert.Equal("SunBolt01 d4, move b1 c1", seat.Tap("c1").Wait().Actions);

        // Nobody was selected before this one.
        seat.Tap("i7");
        Cast("FireBall");
        Assert.False(seat.Player.SelectedEntity.IsValid);

        // One tap is enough because the seat began with isOneTap; the wait lets the cast finish
        // before the selection is read.
        void Cast(string card)
        {
            seat.Hud.SelectCard(seat.Match.Spell(card));
            seat.Tap("d4").Wait();
        }
    }

    [Fact]
    public void Who_gets_a_further_turn_takes_orders_at_once()
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["BornReady"]).Unit("gnome", "b1", "MadGnome").Unit("foe", "c1", "RukGolem").Begin(isOneTap: true);
        // The gnome strikes c1 and walks to b2 before the card is played. The hero is selected
        // last, so a selected gnome at the end can only be the card's doing.
        seat.Tap("b1 c1").Wait().Tap("b1 b2").Wait().Tap("b4");

        seat.Hud.SelectCard(seat.Match.Spell("BornReady"));
        seat.Tap("b2").Wait();

        Assert.Equal(seat.Match.Id(seat["gnome"]), seat.Player.SelectedEntity);
    }

    [Fact]
    public void When_the_unit_in_hand_falls_the_hero_takes_its_place()
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["Kamikaze"]).Unit("gnome", "b1", "MadGnome").Unit("foe", "c2", "RukGolem").Begin(isOneTap: true).Tap("b1");

        // The card is aimed at the player's own gnome, which is the selected unit and falls by it.
        seat.Hud.SelectCard(seat.Match.Spell("Kamikaze"));
        seat.Tap("b1").Wait();

        Assert.Equal(seat.Match.Id(seat["hero"]), seat.Player.SelectedEntity);
    }

    [Fact]
    public void In_the_opponents_turn_a_tap_only_picks_a_unit_to_look_at_and_the_HUD_does_nothing()
    {
        using var seat = new Seat(isRight: false).Hero("b4").Begin(isOneTap: true).Tap("c4");
        // The turn passes while the move to c4 is still pending, and that move must not be sent
        // later.
        var entities = seat.Match.NextTurn().Module<IEntityModule>();

        seat.Hud.SelectHero(LocalMatch.First);
        seat.Hud.PressEndTurn();
        Assert.False(entities.SelectedEntityId.IsValid);

        seat.Tap("b4 c4").Wait();
        // The tap on c4 gives no order and leaves the hero picked; a further tap on the hero lets
        // go of it.
        Assert.Equal((seat.Match.Id(seat["hero"]), "", true), (entities.SelectedEntityId, seat.Actions, seat.IsBoardClear));
        seat.Tap("b4");
        Assert.False(entities.SelectedEntityId.IsValid);
    }

    [Fact]
    public void A_unit_can_also_be_picked_while_the_bots_action_plays_out()
    {
        using var match = DrawnMatch.OnBoard("flat 2x2").Hero("ours", at: "a1").Begin(beginsTurn: false);
        using var bot = new AiController(LocalMatch.Second);
        var entities = match.Module<IEntityModule>();

        // The turn has started but no action was asked of the bot, so it is not waiting for one
        // and the click goes to picking a unit.
        bot.StartTurn();
        match.Click("a1");
        Assert.Equal((false, match.Id("ours")), (bot.IsWaitingForAction, entities.SelectedEntityId));

        bot.EndTurn();
        match.Click("a1");
        Assert.False(entities.SelectedEntityId.IsValid);
    }

    [Fact]
    public void The_bot_passes_without_units_and_does_nothing_when_time_is_up()
    {
        using var match = DrawnMatch.OnBoard("flat 2x2").Begin();
        using var bot = new AiController(LocalMatch.Second);
        var (early, late) = (new PlayerAction(), new PlayerAction());

        bot.WaitForAction(early);
        // Without a piece to move, the bot has answered with the end of the turn by now.
        match.Game.Run(seconds: 3.1);
        RunOutOfTime(match);
        // Handed over only after the time has run out, so this action must stay open.
        bot.WaitForAction(late);

        Assert.Equal((EPlayerActionType.EndTurn, false), (early.ActionType, late.IsComplete));
    }

    /// <summary>
    /// Each step gets a fresh action, open after 1.9 seconds and settled at 2.1, so the bot takes
    /// about two seconds. It moves, summons and ends the turn; the fourth action is never
    /// completed.
    /// </summary>
    [Fact]
    public void The_tutorials_bot_moves_summons_and_passes_once()
    {
        using var match = DrawnMatch.OnBoard("flat 12x7").Hero("theirs", at: "i7", hirelings: ["MadGnome"]).Begin(beginsTurn: false);
        using var bot = new AiTutorialController(LocalMatch.Second);
        List<string> steps = [];

        for (var i = 0; i < 4; i++)
        {
            var action = new PlayerAction();
            bot.WaitForAction(action);
            match.Game.Run(seconds: 1.9);
            Assert.False(action.IsComplete);
            match.Game.Run(seconds: 0.2);
            // The text joins the kind of action with whether executing it queued anything: ending
            // the turn yields QueueId.Invalid and reads "EndTurn False".
            steps.Add(action.IsComplete ? $"{action.ActionType} {action.Execute() != QueueId.Invalid}" : "nothing");
            match.Settle();
        }

        Assert.Equal(["Move True", "Spell True", "EndTurn False", "nothing"], steps);
        // The summoned gnome has no name in the match yet, so the tile h4 gives it one before its
        // definition is read.
        Assert.Equal(("g7", "MadGnomeDefinition"), (match.TileOf("theirs"), match.Name("gnome", at: "h4").Entity("gnome").DefinitionId.Name));
    }

    /// <summary>
    /// A 2x2 board has the tiles 0 to 3, so 4 is the first beyond its end and -1 the last before
    /// its start. Tiles 0 and 1 of the path are valid, yet the unit may not take even those steps.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(-1)]
    public void A_path_that_leaves_the_board_is_logged_and_not_walked(int tile)
    {
        using var match = DrawnMatch.OnBoard("flat 2x2").Hero("theirs", at: "a1").Begin().NextTurn();

        match.Module<ICommandModule>().GetCommand<MoveEvent>().SendEvent(LocalMatch.Second, match.Id("theirs"), new TilePath([0, 1, tile]));

        Assert.Equal("a1", match.Settle().TileOf("theirs"));
        Assert.Contains("leaves the board", Assert.Single(match.TakeErrors()));
    }

    [Fact]
    public void There_are_no_highlights_before_a_grid()
    {
        // Begin is left out on purpose, as both highlights are looked up before the match has a
        // grid.
        using var match = DrawnMatch.OnBoard("flat 2x2");

        Assert.Equal((null, null), (match.Grid.GridHighlight, match.Grid.GridPathHighlight));
    }

    /// <summary>
    /// Sets a timer for the current turn with 4500 remaining, then moves the server clock on by
    /// 1000. The state must settle before the clock moves, and again after it, so that the match
    /// first learns of the timer and then sees it run down.
    /// </summary>
    private static void RunOutOfTime(DrawnMatch match)
    {
        var client = match.Local.Client;
        client.Set(
            RoomProperties.TimerState, new TimerState { timerState = 1, stateChangedAt = client.ServerTime, remainingTime = 4500, turnNumber = match.Local.Turn });
        match.Settle();
        client.ServerTime += 1000;
        match.Settle();
    }
}
