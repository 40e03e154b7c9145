using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.UI.Match.Result;

/// <summary>What the rows of the result screen show.</summary>
public sealed record ResultScreenRewardVisualData
{
    public int SunGems { get; init; }

    public int MoonGems { get; init; }

    /// <summary>Whether the player took more than their row has room for.</summary>
    public bool HasLostSunGems { get; init; }

    public bool HasLostMoonGems { get; init; }

    public int GoldDelta { get; init; }

    /// <summary>The trophies after the match.</summary>
    public int Tier { get; init; }

    public int TierDelta { get; init; }

    /// <summary>The chest that was won, if any.</summary>
    public ChestData? Chest { get; init; }

    public bool DisplayNoMoreChestSlots { get; init; }

    public bool DoubleCoinActive { get; init; }

    /// <summary>What a video would add; without any, none is offered.</summary>
    public int VideoGold { get; init; }

    /// <summary>The cards that could be stronger next time; nothing is said of them after a victory.</summary>
    public int UpgradeCount { get; init; }

    /// <summary>A gain that leads beyond every tier ends at the top of the player's own.</summary>
    public static int ClampTrophies(EndOfGamePlayerUpdate result, IReadOnlyList<MatchTierDto> tiers, int currentTier)
    {
        var trophies = result.newTrophies;
        if (trophies < result.oldTrophies || tiers.Any(tier => tier.minTrophy <= trophies && (tier.maxTrophy < 0 || trophies <= tier.maxTrophy)))
        {
            return trophies;
        }

        return tiers.FirstOrDefault(tier => tier.tier == currentTier) is { maxTrophy: >= 0 } own ? Math.Min(trophies, own.maxTrophy) : trophies;
    }
}
