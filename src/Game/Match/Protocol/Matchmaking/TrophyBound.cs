using Fennow.Game.Definitions.Balancing;

namespace Fennow.Game.Match.Protocol.Matchmaking;

/// <summary>The trophies that an opponent may have: a window that widens with each attempt.</summary>
internal sealed class TrophyBound(MatchmakingRule rules, int trophy)
{
    private int iteration;
    private double? lastIterationTime;

    /// <param name="now">In seconds. A call that comes late makes up for the attempts that it has missed.</param>
    public (int Lower, int Upper) Next(double now)
    {
        var skipped = Math.Max(0, (int)((now - (lastIterationTime ?? now)) / Math.Max(rules.IterationDuration, 1)) - 1);
        iteration = Math.Min(iteration + 1 + skipped, rules.MaxIteration);
        lastIterationTime = now;
        var range = rules.TrophyRange * iteration;
        return (Math.Min(rules.MaxTrophies, trophy) - range, trophy + range);
    }
}
