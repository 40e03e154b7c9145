/*
 * Compares a new total with the limits of the player's present tier, which must be in the table,
 * and returns the tier and total to keep, marked as promotion, demotion or neither.
 */
using Fennow.Game.Definitions.Balancing;

namespace Fennow.Game.Backend.Account;

/// <summary>Where a new trophy total puts a player.</summary>
internal readonly record struct TierMove(int Tier, int Trophies, bool IsPromotion = false, bool IsDemotion = false)
{
    public static TierMove Of(IGameBalancingModule balancing, int tier, int before, int after)
    {
        var tiers = balancing.AllTiers();
        var row = tiers.First(row => row.tier == tier);
        if (after < before)
        {
            // With a minimum of 100 and a buffer of 20, a fall to 80 keeps the tier and 79 loses
            // it.
            return after < row.minTrophy - row.demotionBuffer
                ? new(balancing.GetTierForTrophies(after, considerDemotionBuffer: true), after, IsDemotion: true)
                : new(tier, after);
        }

        // A negative maximum means that the tier has no upper end.
        if (row.maxTrophy < 0 || after <= row.maxTrophy)
        {
            return new(tier, after);
        }

        // Above the last tier there is nothing to win.
        if (!tiers.Any(other => after >= other.minTrophy && (other.maxTrophy < 0 || after <= other.maxTrophy)))
        {
            return new(tier, row.maxTrophy);
        }

        return row.maxTrophy > 0
            ? new(balancing.GetTierForTrophies(after, considerDemotionBuffer: false), after, IsPromotion: true)
            : new(tier, after);
    }
}
