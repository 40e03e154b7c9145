using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Tests.Match.Flow;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// One game at 10 frames a second, slow lines, each action as early as it is allowed. A game begins its turn on the board
/// with which the other has ended the one before.
/// </summary>
internal class SlowReferee(ScriptedMatch match) : Referee(match)
{
    private const int LongestDelayMs = 300;

    /// <summary>By the number of a turn, its last board in the game of its player.</summary>
    private readonly Dictionary<int, Snapshot> ended = [];

    /// <summary>By the same number, the board on which the next player begins.</summary>
    private readonly Dictionary<int, Snapshot> takenOver = [];

    protected override void Begin()
    {
        Match.Random.Pick(Match.Sides).Game.FrameStride = 6;
        foreach (var side in Match.Sides)
        {
            side.Game.RoomLink.Delay = TimeSpan.FromMilliseconds(Match.Random.Next(LongestDelayMs + 1));
            side.Module<IGameFlowModule>().TurnEnd += () => OnTurnEnd(side);
            Note($"game {side.Id.Id} runs one frame of {side.Game.FrameStride}, behind {side.Game.RoomLink.Delay.TotalMilliseconds} ms");
        }
    }

    protected override void Step() => Match.Act();

    protected override void OnResynced(MatchDriver side, Snapshot before, Snapshot after)
    {
        base.OnResynced(side, before, after);
        if (side.Module<IGameFlowModule>().InBetweenTurns && !IsOwnTurn(side))
        {
            takenOver[side.Turn] = after;
            Compare(side.Turn);
        }
    }

    private static bool IsOwnTurn(MatchDriver side) => side.Module<IClockModule>().PlayerOfTurn(side.Turn) == side.Id;

    private void OnTurnEnd(MatchDriver side)
    {
        if (IsOwnTurn(side) && ended.TryAdd(side.Turn, Snapshot.OfGame()))
        {
            Compare(side.Turn);
        }
    }

    private void Compare(int turn)
    {
        if (ended.TryGetValue(turn, out var last) && takenOver.TryGetValue(turn, out var first))
        {
            // The room hands out actions and mana between the two moments, and its news of a locked card may come after the first.
            ExpectNo(last.Differences(first, Snapshot.Actions, Snapshot.Mana, Snapshot.Cards), $"the end of turn {turn} against the next player's start");
        }
    }
}
