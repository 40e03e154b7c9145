namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>Equal frames, no delay, each action when both games are at rest.</summary>
internal sealed class CalmReferee(ScriptedMatch match) : Referee(match)
{
    protected override void Step()
    {
        if (Match.IsAtRest)
        {
            Match.Act();
        }
    }
}
