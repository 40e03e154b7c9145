using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions.Balancing;

/// <summary>The tables by which the services run the game, as they were at the start.</summary>
public interface IGameBalancingModule : IBaseModule
{
    /// <summary>The price of opening a chest before its time.</summary>
    GetChestUnlockFormulaResponse ChestGameConfig { get; }

    /// <summary>The row that leads to the next level; nothing at the highest.</summary>
    ProgressionChartDto? GetCardChartForLevel(int currentLevel, ERarity rarity);

    /// <summary>What reaching this level gives.</summary>
    ProgressionRewardDto? GetCardRewardForLevel(int currentLevel, ERarity rarity);

    /// <inheritdoc cref="GetCardChartForLevel"/>
    ProgressionChartDto? GetUserChartForLevel(int currentLevel);

    /// <inheritdoc cref="GetCardRewardForLevel"/>
    ProgressionRewardDto? GetUserRewardForLevel(int currentLevel);

    ChestStatsDto? GetChestStatsByTier(ChestSubtype chestType, int tier);

    /// <summary>The orbs that the next ability costs a hero who has so many; 0 when no price is listed.</summary>
    int GetAbilityCostForAbilityCount(int totalAbilities);

    MatchmakingRule GetMatchmakingRules(TierId tier, int playerOnline);

    /// <summary>The first tier whose range holds the total; 1 when none does.</summary>
    int GetTierForTrophies(int currentTrophies, bool considerDemotionBuffer);

    IReadOnlyList<MatchTierDto> AllTiers();

    /// <summary>A card's level on the scale that all rarities share; -1 for a rarity that has no place on it.</summary>
    int ConvertLevelForRarity(ERarity rarity, int level);

    int GetMaxLevelForRarity(ERarity rarity);
}
