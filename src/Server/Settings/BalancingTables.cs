/*
 * Turns the settings into the tables for levels, rewards, prices, tiers and chests, all within the
 * constructor; the lookups afterwards only search what was built there. Card levels come first,
 * because the tutorial chest is later overwritten with the cost of the second one. Tables by tier
 * or orb level use numbers written as text for keys, and chests are found by kind and then by
 * tier.
 */
using System.Globalization;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Server.Settings;

/// <summary>The tables that follow from the settings: clients are sent them, and the services go by the same ones.</summary>
public sealed class BalancingTables
{
    /// <param name="changedAt">When the settings were last changed; above 0, or clients never ask for the tables.</param>
    public BalancingTables(ServicesSettings settings, long changedAt)
    {
        // All tables carry the same moment, so a change to any setting marks every one of them as
        // changed.
        Modification = new GetGameBalancingModificationResponse
        {
            progressionChartLastModified = changedAt,
            progressionRewardLastModified = changedAt,
            chestConfigLastModified = changedAt,
            chestStatsLastModified = changedAt,
            tiersLastModified = changedAt,
            heroLevelUpLastModified = changedAt,
            abilityOrbsCostsLastModified = changedAt,
            guildLastModified = changedAt,
        };

        // Levels count from 1 and the array from 0, so level 3 takes copies[2]. The gold grows
        // with the square: at 10 per squared level, level 3 costs 90.
        var cardLevels = Enumerable.Range(1, settings.cardLevels.copies.Length);
        var userLevels = Enumerable.Range(1, settings.userLevels.count);
        Charts.xpRequiredPerLevel[LevelKinds.Card] = [.. cardLevels.Select(level => new ProgressionChartDto
        {
            level = level,
            type = LevelKinds.Card,
            softCurrencyCost = settings.cardLevels.goldPerSquaredLevel * level * level,
            cardCost = settings.cardLevels.copies[level - 1],
        })];
        // The first level requires 0 experience, and each further one adds the same amount: at 100
        // per level, level 3 requires 200.
        Charts.xpRequiredPerLevel[LevelKinds.User] = [.. userLevels.Select(level => new ProgressionChartDto
        {
            level = level,
            type = LevelKinds.User,
            xpRequired = settings.userLevels.experiencePerLevel * (level - 1),
        })];
        Rewards.xpRequiredPerLevel[LevelKinds.Card] = [.. cardLevels.Select(level => new ProgressionRewardDto
        {
            level = level,
            type = LevelKinds.Card,
            xpGained = settings.cardLevels.experiencePerLevel * level,
        })];
        Rewards.xpRequiredPerLevel[LevelKinds.User] = [.. userLevels.Select(level => new ProgressionRewardDto
        {
            level = level,
            type = LevelKinds.User,
            abilityOrbGained = settings.userLevels.orbs,
        })];

        // The first price, at index 0, gets the key "1".
        AbilityCosts.abilityOrbsCosts = settings.abilityPrices.Index().ToDictionary(price => Key(price.Index + 1), price => price.Item);
        Tiers.matchTiersByTier = settings.tiers.ToDictionary(tier => Key(tier.tier));
        Matchmaking.tiers = settings.matchmaking;
        ChestPrice = settings.chest.unlockPrice;
        ChestStats.chestStats = settings.chest.factors.ToDictionary(
            kind => kind.Key,
            kind => settings.tiers.ToDictionary(tier => Key(tier.tier), tier => Contents(settings, kind.Value, tier.tier)));
        // Needs a tutorial kind among the chest factors. Its stats are changed in place for each
        // tier, so clients and StatsOf see the same contents.
        foreach (var stats in ChestStats.chestStats[nameof(ChestSubtype.TUTORIAL)].Values)
        {
            HoldFirstUpgrade(stats);
        }
    }

    public GetGameBalancingModificationResponse Modification { get; }

    public GetProgressionChartResponse Charts { get; } = new();

    public GetProgressionRewardResponse Rewards { get; } = new();

    public GetAbilityOrbsCostChartResponse AbilityCosts { get; } = new();

    public GetMatchTiersResponse Tiers { get; } = new();

    public MatchmakingConfigurationResponse Matchmaking { get; } = new();

    public GetChestUnlockFormulaResponse ChestPrice { get; }

    public GetChestsStatsResponse ChestStats { get; } = new();

    /// <summary>
    /// Null when the level lies outside the table, for instance above the highest one.
    /// </summary>
    public ProgressionChartDto? Chart(string kind, int level) => Array.Find(Charts.xpRequiredPerLevel[kind], row => row.level == level);

    public ProgressionRewardDto? Reward(string kind, int level) =>
        Array.Find(Rewards.xpRequiredPerLevel[kind], row => row.level == level);

    /// <summary>
    /// Unlike Chart and Reward, this throws for a kind or tier that the settings do not list.
    /// </summary>
    public ChestStatsDto StatsOf(ChestSubtype kind, int tier) => ChestStats.chestStats[kind.ToString()][Key(tier)];

    private static ChestStatsDto Contents(ServicesSettings settings, int factor, int tier)
    {
        var common = settings.chest.contents;
        // Tier 1 gets the plain factor. With factor 2 and 10 percent per tier, tier 3 gives 2 *
        // (100 + 20) = 240, so an amount of 5 becomes 12. Epic cards below skip this: their bonus
        // depends on the factor alone, and the cast to double keeps the fraction until it is
        // rounded.
        var percent = factor * (100 + settings.chest.percentPerTier * (tier - 1));
        int Scaled(int amount) => (int)Math.Round(amount * percent / 100.0, MidpointRounding.AwayFromZero);

        return new ChestStatsDto
        {
            minOrbs = Scaled(common.minOrbs),
            maxOrbs = Scaled(common.maxOrbs),
            minSoftCurrency = Scaled(common.minSoftCurrency),
            maxSoftCurrency = Scaled(common.maxSoftCurrency),
            minHardCurrency = Scaled(common.minHardCurrency),
            maxHardCurrency = Scaled(common.maxHardCurrency),
            totalCards = Scaled(common.totalCards),
            minRareCards = Scaled(common.minRareCards),
            minEpicCards = common.minEpicCards + (int)Math.Round((double)factor / settings.chest.factorPerEpic, MidpointRounding.AwayFromZero),
        };
    }

    /// <summary>The tutorial goes on to raise a card, so its chest brings what that takes.</summary>
    private void HoldFirstUpgrade(ChestStatsDto stats)
    {
        // Reads the finished card chart, which must reach level 2. Equal minimum and maximum leave
        // the gold no range, while orbs and hard currency stay as scaled.
        var upgrade = Chart(LevelKinds.Card, 2)!;
        stats.minSoftCurrency = stats.maxSoftCurrency = upgrade.softCurrencyCost;
        (stats.totalCards, stats.minRareCards, stats.minEpicCards) = (upgrade.cardCost, 0, 0);
    }

    /// <summary>
    /// Tables are filled and searched through this one form, so a key never depends on the
    /// machine's culture.
    /// </summary>
    private static string Key(int number) => number.ToString(CultureInfo.InvariantCulture);
}
