using Fennow.Game.Tests.Match.Flow;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>Equal frames, no delay, each action when both games are at rest: they always agree, and need no correction.</summary>
internal sealed class CalmReferee(ScriptedMatch match) : Referee(match)
{
    protected override void Step()
    {
        if (Match.HasJustComeToRest)
        {
            ExpectNo(Match.Sides[0].Game.Read(Snapshot.OfGame).Differences(Match.Sides[1].Game.Read(Snapshot.OfGame)), "one game against the other");
        }

        if (Match.IsAtRest)
        {
            Match.Act();
        }
    }

    protected override void OnResynced(MatchDriver side, Snapshot before, Snapshot after) =>
        ExpectNo(before.Differences(after), $"game {side.Id.Id} before against after its resynchronisation");
}
