/*
 * Tests the way of a command from SendEvent or the room through the queue to its effect, its
 * completion and its report. Most matches come from Duel, with the local hero on a1 and the
 * opponent's on e5. Calls to Receive play the part of the room, Sent collects what the client
 * tells it, and Settle lets the queue run empty before positions are compared. Who may report
 * depends on the turn begun on this client, and the blocks for outgoing and incoming commands are
 * separate switches. Spent actions are tested as well, since commands use them up and report them.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Flow;

public sealed class CommandTests
{
    [Fact]
    public void Own_and_received_commands_run_one_after_the_other_and_share_one_running_number()
    {
        using var match = Duel();
        var commands = match.Module<ICommandModule>();
        List<string> done = [];
        // Notes both positions at each completion, so the list shows the order as well as that no
        // two moves overlapped.
        commands.CommandComplete += _ => done.Add($"{match.TileOf("ours")} {match.TileOf("theirs")}");

        var first = commands.GetCommand<MoveEvent>().SendEvent(LocalMatch.First, match.Id("ours"), match.Path("a1 b1 c1"));
        match.Local.Client.Receive(TheirMove(match, id: 40), sender: 2);
        commands.GetCommand<MoveEvent>().SendEvent(LocalMatch.First, match.Id("ours"), match.Path("c1 c2"));
        match.Game.Run(until: commands.WaitForCommandComplete(first));
        // When the first move is over the opponent's hero is still on e5, and the received move is
        // already the active command.
        Assert.Equal(("c1 e5", true), (Assert.Single(done), commands.HasActiveCommand));
        match.Settle();

        Assert.Equal(["c1 e5", "c1 e4", "c2 e4"], done);
        // The received command had the number 40, so the next own one carries 41. Both sides count
        // on from the highest number seen.
        Assert.Equal(41, match.Sent.OfType<MoveCommandDto>().Last().args!.id);
        // An id can be waited for only while its command is pending; a finished or invalid one
        // throws.
        Assert.All([first, QueueId.Invalid], id => Assert.Throws<InvalidOperationException>(() => commands.WaitForCommandComplete(id)));
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(1, 1, true)]
    [InlineData(2, 1, false)]
    [InlineData(1, 2, false)]
    [InlineData(2, 2, true)]
    public void Only_the_player_of_the_turn_begun_here_reports_however_far_the_room_is(int localPlayer, int turnsBegun, bool isSpeaker)
    {
        // The match begins without a turn, so the first NextTurn begins turn 0, the first
        // player's, and the second begins turn 1. The room is set one turn further than that,
        // which must not change who the speaker is.
        using var match = DrawnMatch.OnBoard("flat 5x5", localPlayer).Hero("ours", at: "a1").Begin(beginsTurn: false).NextTurn(turnsBegun);
        match.Local.Client.Set(RoomProperties.TimerState, new() { turnNumber = turnsBegun });
        var commands = match.Module<ICommandModule>();
        match.Sent.Clear();

        var report = commands.GetCommand<UpdateManaEvent>().SendEvent(LocalMatch.Second, -2);
        commands.GetCommand<UpdateEntityHealthEvent>().SendEvent(LocalMatch.First, match.Id("ours"), 7);
        commands.GetCommand<ForfeitGameEvent>().SendEvent(match.Local.LocalPlayer);

        // The speaker sends the mana, the health and the forfeit. Anyone else sends just the
        // forfeit, 1 instead of 3, and gets an invalid id for the report.
        Assert.Equal((isSpeaker, isSpeaker, isSpeaker ? 3 : 1), (commands.IsSpeaker, report.IsValid, match.Sent.Count));
    }

    [Fact]
    public void A_ping_neither_disturbs_the_rest_nor_holds_up_the_command_behind_it()
    {
        using var match = Duel();
        var commands = match.Module<ICommandModule>();
        List<double> doneAt = [];
        commands.CommandComplete += _ => doneAt.Add(match.Game.Platform.Clock.GameTime);

        commands.GetCommand<PingEvent>().SendEvent();
        Assert.False(commands.HasActiveCommand);
        match.Game.Run(until: commands.WaitForCommandComplete(commands.GetCommand<PingEvent>().SendEvent()));

        // Both pings complete at the same game time, so the second has not waited for the first.
        Assert.Equal([doneAt[0], doneAt[0]], doneAt);
    }

    [Fact]
    public void Behind_the_blocks_own_commands_still_run_and_only_pings_pass()
    {
        using var match = Duel();
        var (commands, protocol) = (match.Module<ICommandModule>(), match.Module<IGameplayProtocolModule>());
        var pings = 0;
        PingEvent.Ping.AddListener(() => pings++);
        (commands.BlockOutGoingCommand, protocol.BlockInGoingCommand) = (true, true);

        match.Local.Client.Receive(new PingCommandDto { args = new() }, sender: 2);
        Assert.Equal((1, false), (pings, protocol.HasDroppedEvent));
        // A ping went through without a trace, but this move is dropped and sets HasDroppedEvent,
        // the sign that the client has missed something.
        match.Local.Client.Receive(TheirMove(match), sender: 2);
        commands.GetCommand<PingEvent>().SendEvent();
        commands.GetCommand<EmoteEvent>().SendEvent(default);
        // The outgoing block stops the report and not the command itself: the hero reaches b1, yet
        // the ping stays the one message sent.
        match.Move("ours", "a1 b1");

        Assert.Equal(("b1", "e5", 2, true), (match.TileOf("ours"), match.TileOf("theirs"), pings, protocol.HasDroppedEvent));
        Assert.Equal(0, Assert.IsType<PingCommandDto>(Assert.Single(match.Sent)).args!.id);
    }

    [Fact]
    public void What_cannot_be_read_or_run_is_logged_and_the_queue_goes_on()
    {
        using var match = Duel();
        var room = match.Local.Client;
        // Throws when a move completes, to show that a failing listener neither undoes the move
        // nor stops the queue.
        match.Module<ICommandModule>().CommandComplete += entry => _ = entry.Dto is MoveCommandDto ? throw new InvalidOperationException("A listener fails.") : 0;

        room.Receive(200, [0x90]);
        room.Receive(GameEventCode.move, [0x93, 0xc1]);
        room.Receive(new EndTurnCommandDto());
        room.Receive(new TeleportCommandDto { args = new() });
        room.Receive(new ForfeitGameDto { args = new() });
        // The local player is the sender, so this is its own command coming back. It must not run
        // again: the hero stays on a1, and no error is logged for it.
        room.Receive(new MoveCommandDto { args = new(), entityId = match.Id("ours"), path = match.Path("a1 b1") }, sender: 1);
        room.Receive(TheirMove(match), sender: 2);
        match.Settle();

        Assert.Equal(("a1", "e4"), (match.TileOf("ours"), match.TileOf("theirs")));
        // The errors come in the order of receipt. The last one is from the listener, after the
        // opponent's move has run.
        Assert.Collection(
            match.TakeErrors(),
            error => Assert.Contains("No game event has the code 200", error),
            error => Assert.Contains("The event 2 of sender 0 is dropped", error),
            error => Assert.Contains("no header", error),
            error => Assert.Contains("GameEventCode '4-teleport' is not implemented", error),
            error => Assert.Contains("meant for the room", error),
            error => Assert.Contains("A listener fails", error));
        Assert.Throws<InvalidOperationException>(() =>
            match.Module<IGameplayProtocolModule>().Send(new GameOverDto(), GameEventCode.gameOver, GameEventConfig.FromServer));
    }

    /// <summary>
    /// Silence lets the attack through and a stun prevents it. The third case has silence again, so
    /// there it is the mark in the path that keeps the attack from happening.
    /// </summary>
    [Theory]
    [InlineData("a1 b1 c1", "SilenceStatus", true)]
    [InlineData("a1 b1 c1", "StunStatus", false)]
    [InlineData("a1 b1! c1", "SilenceStatus", false)]
    public void An_attack_follows_its_move_only_from_the_end_of_the_path_and_is_kept_otherwise(string path, string status, bool attacks)
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "a1").Hero("theirs", at: "d1").Begin().Give("ours", status);
        var actions = match.Module<IGameActionModule>();
        var attack = match.Module<IEntityModule>().GetEntityBasicAttack(match.Id("ours"), isRanged: false);
        var command = match.Module<ICommandModule>().GetCommand<MoveAndCastEvent>();
        int? damageAfterMove = null;
        // Read at the moment the move ends. A 0 proves that the blow came later, while null would
        // mean that the event was not raised.
        command.OnEntityMoveCompleted += () => damageAfterMove = match.DamageOf("theirs");

        // Move and combat are both booked as spent beforehand. If the attack falls away, the
        // combat action has to be given back.
        actions.RegisterAction(match.Id("ours"), EPlayerActionType.MoveAndCombat);
        command.SendEvent(LocalMatch.First, ESpellType.Attack, match.Id("ours"), match.Path(path), [match["d1"]], attack);
        match.Settle();

        Assert.Equal((0, attacks, !attacks), (damageAfterMove, match.DamageOf("theirs") > 0, actions.CanDoAction(match.Id("ours"), EPlayerActionType.Combat)));
    }

    [Fact]
    public void Spent_actions_are_told_and_reported_and_a_resynchronisation_takes_those_of_the_room_in_silence()
    {
        using var match = Duel().Hireling("gnome", at: "c3");
        var actions = match.Module<IGameActionModule>();
        var hero = match.Id("ours");
        List<EPlayerActionType> heard = [];
        actions.AddListener(hero, (_, left) => heard.Add(left));
        // The gnome was placed after the match began, and it may not move in this turn.
        Assert.False(actions.CanDoAction(match.Id("gnome"), EPlayerActionType.Move));

        actions.RegisterAction(hero, EPlayerActionType.Move);
        // With the move spent the combined action is gone, but the hero can still fight and so has
        // something left.
        Assert.Equal((false, true), (actions.CanDoAction(hero, EPlayerActionType.MoveAndCombat), actions.HasRemainingActions(LocalMatch.First)));
        actions.RegisterAction(hero, EPlayerActionType.Combat);
        match.Settle();
        Assert.False(actions.HasRemainingActions(LocalMatch.First));
        // Ending the turn and casting stay available without counting as remaining actions. The
        // room is told the same value as the listener.
        Assert.Equal(EPlayerActionType.EndTurn | EPlayerActionType.Spell, heard[^1]);
        Assert.Equal(heard[^1], match.Sent.OfType<UpdateEntityActionsDtos>().Last().entries![0].availableActions);

        heard.Clear();
        // The room now holds full actions for the hero. The resynchronisation takes them over and
        // calls no listener.
        match.Local.Room.Book(new UpdateEntityActionsDtos { entries = [new() { id = hero, availableActions = EPlayerActionType.All }] });
        match.Run(match.Local.Resync());
        Assert.Equal((true, 0), (actions.CanDoAction(hero, EPlayerActionType.All), heard.Count));
    }

    [Fact]
    public void Leaving_the_match_drops_its_commands_blocks_and_tasks()
    {
        using var match = Duel();
        var commands = match.Module<ICommandModule>();
        var wait = commands.WaitForCommandComplete(commands.GetCommand<MoveEvent>().SendEvent(LocalMatch.First, match.Id("ours"), match.Path("a1 b1 c1")));
        // Set after the move has gone out, so the move is still sent. The end of the match must
        // reset the block, or the next one would begin mute.
        commands.BlockOutGoingCommand = true;
        match.Game.Run(seconds: 0.1);

        match.Local.End();
        match.Game.Run(seconds: 3);

        // The wait counts as over although the move was broken off, so a task that waits for it
        // doesn't hang.
        Assert.Equal((true, false, false), (wait.IsOver, commands.HasActiveCommand, commands.BlockOutGoingCommand));
        Assert.IsType<MoveCommandDto>(Assert.Single(match.Sent));
    }

    private static DrawnMatch Duel() => DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "a1").Hero("theirs", at: "e5").Begin();

    /// <summary>
    /// A move as the opponent's client would send it. The owner must be the second player, and the
    /// id is the number from which the local count goes on.
    /// </summary>
    private static MoveCommandDto TheirMove(DrawnMatch match, long id = 1) =>
        new() { args = new() { id = id, owner = LocalMatch.Second }, entityId = match.Id("theirs"), path = match.Path("e5 e4") };
}
