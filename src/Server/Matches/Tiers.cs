using Fennow.Protocol.Backend.Balancing;
using Fennow.Server.Settings;

namespace Fennow.Server.Matches;

/// <summary>
/// Moves players between tiers by the rule that clients also apply to the trophies they are told,
/// so that a player's tier does not jump at his next login.
/// </summary>
public sealed class Tiers(GameRules rules)
{
    private readonly MatchTierDto[] tiers = rules.Settings.tiers;

    public int MostTrophies => tiers[^1].maxTrophy < 0 ? int.MaxValue : tiers[^1].maxTrophy;

    /// <param name="before">Trophies before the match.</param>
    public int After(int tier, int before, int trophies)
    {
        var current = Array.Find(tiers, row => row.tier == tier) ?? tiers[0];
        if (trophies < before)
        {
            return trophies < current.minTrophy - current.demotionBuffer ? Of(trophies, withBuffer: true) : tier;
        }

        return current.maxTrophy >= 1 && trophies > current.maxTrophy ? Of(trophies, withBuffer: false) : tier;
    }

    private int Of(int trophies, bool withBuffer) => Array.Find(tiers, row =>
        (row.maxTrophy >= trophies || row.maxTrophy < 0)
        && trophies >= row.minTrophy - (withBuffer ? row.demotionBuffer : 0))?.tier ?? 1;
}
