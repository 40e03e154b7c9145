using Fennow.Game.Tests.Match.Flow;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// Two windows on a busy machine: each action as early as it is allowed, while either game now and then hangs for up to
/// 3 seconds, or is minimised and restored.
/// </summary>
internal sealed class LateReferee(ScriptedMatch match) : Referee(match)
{
    private const double LongestHangSeconds = 3;
    private const double ShortestPeaceSeconds = 2;
    private const double LongestPeaceSeconds = 8;

    private readonly Dictionary<MatchDriver, double> nextTroubles = [];

    protected override void Begin() => Array.ForEach(Match.Sides, side => nextTroubles[side] = Within(LongestPeaceSeconds));

    protected override void Step()
    {
        foreach (var side in Match.Sides)
        {
            if (Match.Now >= nextTroubles[side])
            {
                Trouble(side);
            }
        }

        Match.Act();
    }

    private void Trouble(MatchDriver side)
    {
        var end = Match.Now;
        if (Match.Random.Next(3) == 0)
        {
            var application = side.Game.Platform.Application;
            side.Game.Read(() =>
            {
                application.SetMinimized(!application.IsPaused);
                return true;
            });
            Note($"the window of game {side.Id.Id} is {(application.IsPaused ? "minimised" : "restored")}");
        }
        else
        {
            end = Within(LongestHangSeconds);
            side.Game.Hang(end - Match.Now);
            Note($"game {side.Id.Id} hangs for {end - Match.Now:0.0} s");
        }

        nextTroubles[side] = end + ShortestPeaceSeconds + (LongestPeaceSeconds * Match.Random.NextDouble());
    }
}
