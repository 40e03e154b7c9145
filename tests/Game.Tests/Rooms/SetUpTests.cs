/*
 * Follows matches from the pairing of two players to turn 0, and checks what happens when one of
 * them stalls, leaves or sends something wrong. Most tests let Meet stop the second player at a
 * gate while the first one's script goes on, then act for the second and measure the time until
 * the room reacts. Seconds are those of the hand-moved clock, in frames of a tenth, so a tolerance
 * of 0.21 allows two frames. MeetsTheBot and Act are shared by several tests.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Rooms;

public class SetUpTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_gate_waits_for_both_players_and_the_first_board_counts(bool isInMemory)
    {
        using var rooms = new RoomFixture(isInMemory: isInMemory);
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        // Gives the room fifty frames in which it could go on without bob; the exact list below
        // shows that it does not.
        rooms.Run(5);
        Assert.Equal(["connected", "joined", "entered 2", "UsersJoined"], ann.Forget());

        PassAndHoldAt(EMatchmakingStep.SetupGame);
        Assert.Equal(["[si p1-si p1-rd p2-si p2-rd]", "staticInfo", "SetupGame"], ann.Forget());

        PassAndHoldAt(EMatchmakingStep.GameReady);
        Assert.Equal(["[e-3 e-1 e-2 en he pp dnc p1-ma p1-de p2-ma p2-de ts sc]", "GameReady", "[p1-rd]"], ann.Forget());
        // Each client numbers its own hero 1, so ann's hero is 1 on her board and 2 on bob's.
        // Reading 1 shows that hers, which came first, was taken. The next id is 4 because two
        // heroes and a gem use 1 to 3.
        Assert.Equal((1, 4), (bob.HeroOf(ann.Id).Id, bob.Read(RoomProperties.Entities)!.nextId));
        Assert.Equivalent(new { timerState = 0, remainingTime = 45_000, turnNumber = -1 }, bob.Read(RoomProperties.TimerState));
        Assert.NotEqual(ann.Own.boardSide, bob.Own.boardSide);

        PassAndHoldAt(EMatchmakingStep.None);
        var first = ann.StaticInfo!.room!.firstToPlay;
        Assert.Equal([$"[p2-rd e-1 e-2 p{first.Id}-ma ts]", "updateEntityAction", "startTurn"], ann.Forget());
        Assert.Equal((1, 0), (bob.Read(RoomProperties.TimerState)!.timerState, bob.Turn));

        void PassAndHoldAt(EMatchmakingStep next)
        {
            // Has to come before PassGate, or the script would answer the next step as soon as it
            // arrives.
            bob.HoldsAt = next;
            bob.PassGate();
            rooms.Run(5);
        }
    }

    [Theory]
    [InlineData(EMatchmakingStep.UsersJoined, "waits", 11)]
    [InlineData(EMatchmakingStep.SetupGame, "waits", 11)]
    [InlineData(EMatchmakingStep.UsersJoined, "leaves", 10)]
    [InlineData(EMatchmakingStep.SetupGame, "is cut off", 10)]
    public void The_bot_comes_in_the_place_of_a_player_who_does_not_pass_a_gate_while_a_third_could_have_come(EMatchmakingStep gate, string bobs, double seconds)
    {
        using var rooms = new RoomFixture();
        // A third player who is connected but in no room. Without one, the bot would come at once,
        // as the next test shows.
        rooms.Connect();
        var (ann, bob) = rooms.Meet(holdAt: gate);
        Act(bob, bobs);

        // Counted from the moment at which Meet returns, when bob has reached his gate.
        Assert.Equal(seconds, rooms.RunUntil(() => MeetsTheBot(ann)), 0.21);
        rooms.RunUntil(() => ann.Turn == 0);

        // Bob is out of the room even where he only waited, and the bot plays in the same single
        // room.
        Assert.Equal((PlayerId.Ai, false, 1), (ann.Opponent.playerId, bob.Library.IsInRoom, rooms.RoomCount));
    }

    [Fact]
    public void The_bot_comes_at_once_when_all_others_are_in_rooms_or_have_just_left_one()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        var (cid, dan) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        bob.Library.LeaveRoom();
        dan.Library.LeaveRoom();

        // Ann and cid are in rooms, bob and dan have just left theirs, and nobody else is
        // connected, so neither room has anyone to wait for.
        Assert.Equal(0, rooms.RunUntil(() => MeetsTheBot(ann) && MeetsTheBot(cid)), 0.21);
    }

    [Fact]
    public void A_wrong_board_is_forgotten_with_the_player_who_sent_it()
    {
        using var rooms = new RoomFixture();
        // Meet could hold only the second player, and here neither may send a board before the
        // wrong one.
        var (ann, bob) = (rooms.Connect(), rooms.Connect());
        (ann.HoldsAt, bob.HoldsAt) = (EMatchmakingStep.SetupGame, EMatchmakingStep.SetupGame);
        ann.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.RunUntil(() => bob.Step == EMatchmakingStep.SetupGame);
        var board = bob.BuildBoard();
        // The gem twice: one id is used two times and both heroes are missing.
        board.entities = [.. Enumerable.Repeat(board.entities![0], 2)];
        rooms.Send(bob, board, PlayerId.Gaia);
        bob.Library.LeaveRoom();
        // Does not answer the step she already holds, only those that come after bob has gone.
        ann.HoldsAt = EMatchmakingStep.None;

        // Stops at a cancelled match too, so that a failure shows in the assertion and not as a
        // goal never reached.
        rooms.RunUntil(() => ann.Step is EMatchmakingStep.Canceled || ann.Turn == 0);

        Assert.Equal(0, ann.Turn);
    }

    [Fact]
    public void Strangers_who_keep_silent_one_after_another_do_not_keep_the_bot_away()
    {
        using var rooms = new RoomFixture();
        var (ann, _) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        var second = SearchAndKeepSilent();
        var seconds = rooms.RunUntil(() => second.Library.IsInRoom);
        SearchAndKeepSilent();

        // Adds both waits, since the clock starts when the first stranger falls silent. Two silent
        // players take about ten seconds each; the third, who is searching by then, does not put
        // the bot off further. Two waits also double the tolerance.
        Assert.Equal(20, seconds + rooms.RunUntil(() => MeetsTheBot(ann)), 0.41);

        Guest SearchAndKeepSilent()
        {
            var stranger = rooms.Connect();
            stranger.HoldsAt = EMatchmakingStep.UsersJoined;
            stranger.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
            return stranger;
        }
    }

    [Fact]
    public void Where_no_bot_plays_another_player_comes_in_the_place_of_the_silent_one()
    {
        using var rooms = new RoomFixture("""{"matchmaking": {"-1": [{"botEnabled": false}]}}""");
        var cid = rooms.Connect();
        var (ann, _) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        // Cid searches only now, so that bob and not cid is paired with ann first.
        cid.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);

        // Ten seconds for bob's silence; the wider tolerance leaves time for cid to join and for
        // the remaining gates up to turn 0.
        Assert.Equal(10, rooms.RunUntil(() => ann.Turn == 0), 0.61);
        Assert.Equal(ann.Library.Room!.Name, cid.Library.Room!.Name);
    }

    [Theory]
    [InlineData("waits", 60)]
    [InlineData("leaves", 0)]
    [InlineData("is cut off", 40)]
    public void Who_has_seen_the_opponent_and_does_not_come_to_the_first_turn_loses(string bobs, double seconds)
    {
        using var rooms = new RoomFixture();
        // At this gate the static info has been sent, so both know their opponent. From here on a
        // missing player is not replaced but loses.
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.GameReady);
        Act(bob, bobs);

        Assert.Equal(seconds, rooms.RunUntil(() => ann.Outcome is not null), 0.21);

        Assert.Equal((ann.Id, EEndGameCondition.Disconnected), (ann.Outcome!.winner, ann.Outcome.winCondition));
        // Read from the database, so the result is stored for both and not just told to ann.
        Assert.Equal((1, 1), (rooms.Stored(ann).Matches.Wins, rooms.Stored(bob).Matches.Losses));
    }

    [Fact]
    public void Who_has_kept_another_waiting_is_not_paired_for_a_minute()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        // Once the bot has taken his place, bob counts as one who kept another waiting.
        rooms.RunUntil(() => MeetsTheBot(ann));
        (bob.HoldsAt, var cid) = (EMatchmakingStep.None, rooms.Connect());

        cid.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run(5);
        // Opening a room of his own does not bring him together with cid either.
        bob.Create(PluginName.StandardMatch, secondsBeforeBot: 8);
        rooms.Run(5);
        Assert.False(cid.Library.IsInRoom);

        // With the two waits of five seconds before, this makes up the minute.
        rooms.Run(50);
        bob.Library.LeaveRoom();
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run();
        Assert.Equal(cid.Library.Room!.Name, bob.Library.Room!.Name);
    }

    [Fact]
    public void Whose_game_crashes_in_the_introduction_loses_the_match_but_soon_meets_another_player()
    {
        using var rooms = new RoomFixture();
        var (_, bob) = rooms.Meet(holdAt: EMatchmakingStep.GameReady);
        Act(bob, "leaves");
        (bob.HoldsAt, var cid) = (EMatchmakingStep.None, rooms.Connect());

        cid.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        // One second is enough, as a loss at this late gate brings no minute of waiting, unlike
        // silence at the first one.
        rooms.Run(1);

        Assert.Equal(cid.Library.Room!.Name, bob.Library.Room!.Name);
    }

    [Fact]
    public void Two_boards_that_differ_are_no_match()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.SetupGame);
        var board = bob.BuildBoard();
        // That the two boards number the heroes differently does no harm, as the first test shows;
        // a different health of the same player's hero does.
        board.entities!.Single(piece => piece.owner == ann.Id).health = 1;

        rooms.Send(bob, board, PlayerId.Gaia);

        Assert.Equal((EMatchmakingStep.Canceled, 0), (ann.Step, rooms.RoomCount));
    }

    /// <summary>
    /// Goes by the players named in the steps, which can tell of the bot before the static info
    /// does.
    /// </summary>
    private static bool MeetsTheBot(Guest guest) =>
        guest.Events.OfType<MatchmakingCommandDto>().Any(static step => step.playerIds!.Contains(PlayerId.Ai));

    /// <summary>
    /// "waits" has no case: the guest stays connected and silent.
    /// </summary>
    private static void Act(Guest guest, string act)
    {
        switch (act)
        {
            case "leaves":
                guest.Library.LeaveRoom();
                break;
            case "is cut off":
                guest.Link.Cut();
                break;
        }
    }

    [Fact]
    public void Only_the_token_of_the_connections_own_account_passes_and_no_token_is_relayed()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        rooms.Run();
        ann.Forget();

        // The other player's token, an invented one and none, each with a frame for the room to
        // answer.
        Array.ForEach([ann.Login.Token, "guessed", null], token => rooms.Send(bob, new SendUserInfoDto { token = token }));
        Assert.Empty(ann.Heard);

        // The refused tokens have not cost bob his place: the right one still opens the gate.
        bob.PassGate();
        rooms.RunUntil(() => ann.Turn == 0);
        Assert.Empty(ann.Events.Concat(bob.Events).OfType<SendUserInfoDto>());
    }

    [Fact]
    public void A_board_that_is_not_that_of_the_map_and_the_players_cancels_the_match()
    {
        using var rooms = new RoomFixture();
        // Each breaks one rule of a board that is otherwise right. A tile equal to tileCount, for
        // example, is one past the last, as tiles count from 0.
        Action<RoomSetupCommandDto>[] faults =
        [
            board => board.tileCount++,
            board => board.entities![0].id = board.entities[1].id,
            board => board.entities![0].tile = (ushort)board.tileCount,
            board => board.entities![0].type = EEntityType.Hero,
            board => board.entities![1].level++,
            board => board.entities![2].definitionId = new EntityDefinitionId("Nobody"),
            board => board.playerHeroes![0].entityId = board.entities![0].id,
            board => board.portalPositions![1].playerId = board.portalPositions[0].playerId,
            board => board.portalPositions![1].tile = -1,
            board => board.entities = [null!],
        ];

        Assert.All(faults, fault =>
        {
            var ann = rooms.Connect();
            ann.HoldsAt = EMatchmakingStep.SetupGame;
            // Created with no seconds before the bot, so a single client reaches the set-up.
            ann.Create(PluginName.StandardMatch);
            rooms.RunUntil(() => ann.Step == EMatchmakingStep.SetupGame);
            var board = ann.BuildBoard();
            fault(board);
            rooms.Send(ann, board, PlayerId.Gaia);
            // A count of 0 also shows that no room of an earlier fault is left.
            Assert.Equal((EMatchmakingStep.Canceled, 0), (ann.Step, rooms.RoomCount));
        });
    }
}
