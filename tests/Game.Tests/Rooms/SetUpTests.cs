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
        rooms.Run(5);
        Assert.Equal(["connected", "joined", "entered 2", "UsersJoined"], ann.Forget());

        PassAndHoldAt(EMatchmakingStep.SetupGame);
        Assert.Equal(["[si p1-si p1-rd p2-si p2-rd]", "staticInfo", "SetupGame"], ann.Forget());

        PassAndHoldAt(EMatchmakingStep.GameReady);
        Assert.Equal(["[e-3 e-1 e-2 en he pp dnc p1-ma p1-de p2-ma p2-de ts sc]", "GameReady", "[p1-rd]"], ann.Forget());
        Assert.Equal((1, 4), (bob.HeroOf(ann.Id).Id, bob.Read(RoomProperties.Entities)!.nextId));
        Assert.Equivalent(new { timerState = 0, remainingTime = 45_000, turnNumber = -1 }, bob.Read(RoomProperties.TimerState));
        Assert.NotEqual(ann.Own.boardSide, bob.Own.boardSide);

        PassAndHoldAt(EMatchmakingStep.None);
        var first = ann.StaticInfo!.room!.firstToPlay;
        Assert.Equal([$"[p2-rd e-1 e-2 p{first.Id}-ma ts]", "updateEntityAction", "startTurn"], ann.Forget());
        Assert.Equal((1, 0), (bob.Read(RoomProperties.TimerState)!.timerState, bob.Turn));

        void PassAndHoldAt(EMatchmakingStep next)
        {
            bob.HoldsAt = next;
            bob.PassGate();
            rooms.Run(5);
        }
    }

    [Theory]
    [InlineData(EMatchmakingStep.UsersJoined, "waits", 30)]
    [InlineData(EMatchmakingStep.SetupGame, "waits", 30)]
    [InlineData(EMatchmakingStep.UsersJoined, "leaves", 0)]
    [InlineData(EMatchmakingStep.SetupGame, "is cut off", 0)]
    [InlineData(EMatchmakingStep.GameReady, "waits", 60)]
    [InlineData(EMatchmakingStep.GameReady, "leaves", 0)]
    [InlineData(EMatchmakingStep.GameReady, "is cut off", 40)]
    public void A_player_who_does_not_pass_a_gate_cancels_the_match_and_nobody_is_credited(EMatchmakingStep gate, string bobs, double seconds)
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: gate);
        Action act = bobs switch { "leaves" => bob.Library.LeaveRoom, "is cut off" => bob.Link.Cut, _ => () => { } };
        act();

        Assert.Equal(seconds, rooms.RunUntil(() => ann.Step == EMatchmakingStep.Canceled || ann.Outcome is not null), 0.21);

        var wasSetUp = gate == EMatchmakingStep.GameReady;
        Assert.Equal(wasSetUp ? EEndGameCondition.MatchCanceled : null, ann.Outcome?.winCondition);
        Assert.Equal((wasSetUp, wasSetUp ? 1 : 0), (ann.Library.IsInRoom, rooms.RoomCount));
        Assert.Null(ann.Login.ResultOf(ann.Library.Room!.Name));
    }

    [Fact]
    public void Only_the_token_of_the_connections_own_account_passes_and_no_token_is_relayed()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.UsersJoined);
        rooms.Run();
        ann.Forget();

        Array.ForEach([ann.Login.Token, "guessed", null], token => rooms.Send(bob, new SendUserInfoDto { token = token }));
        Assert.Empty(ann.Heard);

        bob.PassGate();
        rooms.RunUntil(() => ann.Turn == 0);
        Assert.Empty(ann.Events.Concat(bob.Events).OfType<SendUserInfoDto>());
    }

    [Fact]
    public void A_board_that_is_not_that_of_the_map_and_the_players_cancels_the_match()
    {
        using var rooms = new RoomFixture();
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
            ann.Create(PluginName.StandardMatch);
            rooms.RunUntil(() => ann.Step == EMatchmakingStep.SetupGame);
            var board = ann.BuildBoard();
            fault(board);
            rooms.Send(ann, board, PlayerId.Gaia);
            Assert.Equal((EMatchmakingStep.Canceled, 0), (ann.Step, rooms.RoomCount));
        });
    }
}
