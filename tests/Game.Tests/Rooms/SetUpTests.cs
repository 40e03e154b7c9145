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
}
