using Fennow.Game.Tests.Match.Flow;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// A slow match whose lines are also cut now and then, with or without notice. After each resynchronisation a game has all
/// that the room holds and nothing else, so what its player did on a dead line is taken back.
/// </summary>
internal sealed class CutReferee(ScriptedMatch match) : SlowReferee(match)
{
    private const double LongestCutSeconds = 15;
    private const double LongestPeaceSeconds = 60;

    /// <summary>A game needs some seconds to find its mended line. Cut again before that, it would be one cut of twice the length.</summary>
    private const double ShortestPeaceSeconds = 15;

    /// <summary>A cut line may be noticed only by its silence. Then the game comes back, and takes over what it still finds different.</summary>
    private const double LongestRecoverySeconds = 30;
    private const double LongestDifferenceSeconds = 14;

    private readonly Dictionary<MatchDriver, (double At, bool IsCut)> nextChanges = [];
    private double lastMendedAt;

    /// <summary>The games whose step of the day is still to be compared.</summary>
    private readonly HashSet<MatchDriver> resynced = [];

    protected override bool AllowsErrors => true;

    protected override bool MustAgree => Match.SecondsOfQuiet > LongestDifferenceSeconds
        && Match.Now > lastMendedAt + LongestRecoverySeconds && nextChanges.Values.All(static change => change.IsCut);

    protected override void Begin()
    {
        base.Begin();
        Array.ForEach(Match.Sides, side => nextChanges[side] = (Within(LongestPeaceSeconds), true));
    }

    protected override void Step()
    {
        foreach (var side in Match.Sides)
        {
            CompareDay(side);
            if (nextChanges[side] is var (at, isCut) && Match.Now >= at)
            {
                nextChanges[side] = isCut ? (Cut(side), false) : (Mend(side), true);
            }
        }

        base.Step();
    }

    protected override void OnResynced(MatchDriver side, Snapshot before, Snapshot after)
    {
        ExpectNo(after.Differences(Snapshot.OfRoom(), Snapshot.Day), $"game {side.Id.Id} against the room");
        resynced.Add(side);
    }

    /// <summary>A game takes the step that comes with a turn only when it begins that turn.</summary>
    private void CompareDay(MatchDriver side)
    {
        if (resynced.Contains(side) && ScriptedMatch.IsQuiet(side))
        {
            resynced.Remove(side);
            ExpectNo(Snapshot.OfGame().Differences(Snapshot.OfRoom()).FindAll(static fact => fact.Contains(Snapshot.Day)), $"game {side.Id.Id} against the room");
        }
    }

    /// <returns>When the line is mended.</returns>
    private double Cut(MatchDriver side)
    {
        var isSilent = Match.Random.Next(2) == 0;
        Note($"the line of game {side.Id.Id} is cut{(isSilent ? " silently" : "")}");
        (isSilent ? side.Game.RoomLink.CutSilently : (Action)side.Game.RoomLink.Cut)();
        return Within(LongestCutSeconds);
    }

    /// <returns>When the connection is cut again.</returns>
    private double Mend(MatchDriver side)
    {
        Note($"the line of game {side.Id.Id} is mended");
        side.Game.RoomLink.Mend();
        lastMendedAt = Match.Now;
        return ShortestPeaceSeconds + Within(LongestPeaceSeconds);
    }
}
