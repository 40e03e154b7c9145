namespace Fennow.Protocol.Backend.Balancing;

/// <summary>Where a new trophy total puts a player. Game and services both work it out, or the tier would jump at the next login.</summary>
public readonly record struct TierMove(int Tier, int Trophies, bool IsPromotion = false, bool IsDemotion = false)
{
    /// <param name="tier">The player's tier so far; one that the table lacks is measured by the first row.</param>
    public static TierMove Of(IReadOnlyList<MatchTierDto> tiers, int tier, int before, int after)
    {
        var row = tiers.FirstOrDefault(row => row.tier == tier) ?? tiers[0];
        if (after < before)
        {
            return after < row.minTrophy - row.demotionBuffer
                ? new(TierFor(tiers, after, considerDemotionBuffer: true), after, IsDemotion: true)
                : new(tier, after);
        }

        if (row.maxTrophy < 0 || after <= row.maxTrophy)
        {
            return new(tier, after);
        }

        // Above the last tier there is nothing to win.
        if (RowFor(tiers, after, considerDemotionBuffer: false) is not { } reached)
        {
            return new(tier, row.maxTrophy);
        }

        return row.maxTrophy > 0 ? new(reached.tier, after, IsPromotion: true) : new(tier, after);
    }

    /// <summary>The first tier whose range holds the total; 1 when none does.</summary>
    public static int TierFor(IEnumerable<MatchTierDto> tiers, int trophies, bool considerDemotionBuffer) =>
        RowFor(tiers, trophies, considerDemotionBuffer)?.tier ?? 1;

    /// <summary>Whether the total lies in a tier's range.</summary>
    public static bool Holds(MatchTierDto tier, int trophies, bool considerDemotionBuffer) =>
        trophies >= tier.minTrophy - (considerDemotionBuffer ? tier.demotionBuffer : 0) && (tier.maxTrophy < 0 || trophies <= tier.maxTrophy);

    private static MatchTierDto? RowFor(IEnumerable<MatchTierDto> tiers, int trophies, bool considerDemotionBuffer) =>
        tiers.FirstOrDefault(row => Holds(row, trophies, considerDemotionBuffer));
}
