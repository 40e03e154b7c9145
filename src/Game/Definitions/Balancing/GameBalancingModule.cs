/*
 * Keeps the balancing tables in dictionaries that the lookups read without any further network
 * call. At the start it loads the local config, then asks the services for the stamps that tell
 * which tables exist. FetchTables makes one BalancingEntry per table and starts them together;
 * each entry's callback replaces a field or property here, while Initialize_Internal waits until
 * all are fetched or one has failed. Lookups for cards first move the level onto the scale that
 * all rarities share. The tier table and the matchmaking rules also need the tier database, so
 * that module has to be ready first.
 */
using System.Collections;
using System.Globalization;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions.Balancing;

/// <summary>Fetches the services' seven balancing tables at the start, side by side, and looks things up in them.</summary>
public sealed class GameBalancingModule : BackendModule, IGameBalancingModule
{
    /// <summary>Stands for the tiers that have no matchmaking rules of their own.</summary>
    private const int AnyTier = -1;

    /// <summary>
    /// The empty values from here on are more than placeholders: a table whose stamp is 0 or less
    /// counts as fetched without its callback being run, so its lookups go on working on the empty
    /// value and find nothing.
    /// </summary>
    private GameBalancingConfig config = new(0, [], 0);
    private Dictionary<ERarity, int> levelForRarityChartDict = [];
    private Dictionary<int, ProgressionChartDto> cardProgressionChartDict = [];
    private Dictionary<int, ProgressionChartDto> userProgressionChartDict = [];
    private Dictionary<int, ProgressionRewardDto> cardProgressionRewardDict = [];
    private Dictionary<int, ProgressionRewardDto> userProgressionRewardDict = [];
    private GetAbilityOrbsCostChartResponse abilityCostChart = new();
    /// <summary>
    /// By tier number, with AnyTier among the keys. Each array runs from the most players online to
    /// the fewest, and GetMatchmakingRules relies on that order.
    /// </summary>
    private Dictionary<int, PerPlayerConfigurationDto[]> matchmakingBalancing = [];
    private IBalancingEntry[] balancingCalls = [];

    public GameBalancingModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<IAccountModule>();
        // OnTiersGet turns tier numbers into identifiers while this module is still starting, so
        // the tier cache has to be loaded by then.
        AddDepedency<IDatabasesModule>();
    }

    public override string Id => nameof(IGameBalancingModule);

    public override long InitTimeout => 60000;

    public GetChestUnlockFormulaResponse ChestGameConfig
    {
        // There is no empty value for this table. If its stamp is 0 or less the callback never
        // sets it, and the first read throws instead of giving made-up prices.
        get => field ?? throw new InvalidOperationException("The services have no prices for opening chests early.");
        private set;
    }

    public GetChestsStatsResponse ChestStats { get; private set; } = new();

    /// <summary>In the services' order.</summary>
    public IReadOnlyDictionary<TierId, MatchTierDto> MatchTiers { get; private set; } = new OrderedDictionary<TierId, MatchTierDto>();

    /// <summary>
    /// Looked up at each use, not stored in the constructor, when the databases are not loaded yet.
    /// </summary>
    private static ITierCache Tiers => GameEngine.Module<IDatabasesModule>().Tier;

    /// <summary>
    /// Chart rows are keyed by the level they lead to, hence the 1 on top. With a delta of 2, a
    /// card at level 3 stands at 5 on the shared scale and gets row 6.
    /// </summary>
    public ProgressionChartDto? GetCardChartForLevel(int currentLevel, ERarity rarity) =>
        cardProgressionChartDict.GetValueOrDefault(ConvertLevelForRarity(rarity, currentLevel) + 1);

    /// <summary>
    /// Reward rows are keyed by the level that was reached, so nothing is added after the
    /// conversion: with a delta of 2, level 3 reads row 5.
    /// </summary>
    public ProgressionRewardDto? GetCardRewardForLevel(int currentLevel, ERarity rarity) =>
        cardProgressionRewardDict.GetValueOrDefault(ConvertLevelForRarity(rarity, currentLevel));

    public ProgressionChartDto? GetUserChartForLevel(int currentLevel) => userProgressionChartDict.GetValueOrDefault(currentLevel + 1);

    public ProgressionRewardDto? GetUserRewardForLevel(int currentLevel) => userProgressionRewardDict.GetValueOrDefault(currentLevel);

    /// <summary>
    /// The table has text for both keys: the name of the chest type, then the tier in plain digits.
    /// A miss at either step gives null.
    /// </summary>
    public ChestStatsDto? GetChestStatsByTier(ChestSubtype chestType, int tier) =>
        ChestStats.chestStats.GetValueOrDefault(chestType.ToString())?.GetValueOrDefault(tier.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Joins two sources: the prices come from the services, the number of free abilities from the
    /// local config.
    /// </summary>
    public int GetAbilityCostForAbilityCount(int totalAbilities) => abilityCostChart.PriceOfNext(totalAbilities, config.TotalFreeAbility);

    public MatchmakingRule GetMatchmakingRules(TierId tier, int playerOnline)
    {
        // A tier without rows of its own uses those of AnyTier, which must then exist, or the
        // indexer throws.
        var rules = matchmakingBalancing.GetValueOrDefault(Tiers.TierIdToInt(tier)) ?? matchmakingBalancing[AnyTier];
        // Takes the first row that lies strictly below the number online. With rows for 100, 50
        // and 0, 70 players get the row for 50, and exactly 50 players get the one for 0. When no
        // row is low enough, as with 0 players, the last one serves.
        return new MatchmakingRule(Array.Find(rules, rule => rule.onlinePlayers < playerOnline) ?? rules[^1], MatchTiers[tier]);
    }

    public int GetTierForTrophies(int currentTrophies, bool considerDemotionBuffer) =>
        TierMove.TierFor(MatchTiers.Values, currentTrophies, considerDemotionBuffer);

    public IReadOnlyList<MatchTierDto> AllTiers() => [.. MatchTiers.Values];

    public int ConvertLevelForRarity(ERarity rarity, int level) =>
        levelForRarityChartDict.TryGetValue(rarity, out var levelDelta) ? level + levelDelta : -1;

    /// <summary>
    /// The reverse of ConvertLevelForRarity at the top of the scale: with a highest level of 13 and
    /// a delta of 2, a card ends at 11, which converts back to 13.
    /// </summary>
    public int GetMaxLevelForRarity(ERarity rarity) => config.MaxSpellLevel - levelForRarityChartDict.GetValueOrDefault(rarity);

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<GameBalancingConfig>(loaded => config = loaded);
        // Derived from the config just loaded, so it has to follow that step. Two rows for one
        // rarity make it throw.
        levelForRarityChartDict = config.LevelForRarityChart.ToDictionary(row => row.Rarity, row => row.LevelDelta);

        yield return Load(WebServiceURL.BalancingStampFull, FetchTables);
        while (!HasInitilizationError && !balancingCalls.All(entry => entry.Fetched))
        {
            yield return null;
            // An entry reports an error once its request is over without a table, so a single
            // failed call is enough to fail the module.
            if (balancingCalls.Any(entry => entry.Error))
            {
                InitilizationError = new ModuleInitilizationException(1, "A balancing table is missing.");
            }
        }
    }

    /// <summary>
    /// The culture is fixed so that keys, including the -1 of AnyTier, are read alike whatever
    /// language the device uses.
    /// </summary>
    private static int Number(string key) => int.Parse(key, CultureInfo.InvariantCulture);

    private void FetchTables(GetGameBalancingModificationResponse modification)
    {
        // Each entry pairs a route with the stamp that decides whether to ask and the callback
        // that stores the answer. Matchmaking ignores the stamps: its constant is above 0, so that
        // table is requested every time.
        balancingCalls =
        [
            new BalancingEntry<GetProgressionRewardResponse>(
                WebServiceURL.BalancingRewardsFull, stamps => stamps.progressionRewardLastModified, OnBalancingRewardGet),
            new BalancingEntry<GetProgressionChartResponse>(
                WebServiceURL.BalancingChartsFull, stamps => stamps.progressionChartLastModified, OnBalancingChartGet),
            new BalancingEntry<GetChestUnlockFormulaResponse>(
                WebServiceURL.ChestConfigFull, stamps => stamps.chestConfigLastModified, answer => ChestGameConfig = answer),
            new BalancingEntry<GetChestsStatsResponse>(
                WebServiceURL.ChestsStatsFull, stamps => stamps.chestStatsLastModified, answer => ChestStats = answer),
            new BalancingEntry<GetMatchTiersResponse>(WebServiceURL.TiersFull, stamps => stamps.tiersLastModified, OnTiersGet),
            new BalancingEntry<GetAbilityOrbsCostChartResponse>(
                WebServiceURL.BalancingOrbCost, stamps => stamps.abilityOrbsCostsLastModified, answer => abilityCostChart = answer),
            new BalancingEntry<MatchmakingConfigurationResponse>(WebServiceURL.BalancingMatchmaking, _ => long.MaxValue, OmMatchmakingBalancing),
        ];
        // Starts the requests only after the whole array is stored. Entries without a stamp are
        // marked as fetched right here.
        Array.ForEach(balancingCalls, entry => entry.Fetch(modification));
    }

    private void OnBalancingRewardGet(GetProgressionRewardResponse answer)
    {
        // Both kinds must be in the answer, and no level may occur twice within one, or this
        // throws. BalancingEntry sets Fetched only after its callback returns, so the table would
        // then not count as fetched.
        cardProgressionRewardDict = answer.xpRequiredPerLevel[LevelKinds.Card].ToDictionary(row => row.level);
        userProgressionRewardDict = answer.xpRequiredPerLevel[LevelKinds.User].ToDictionary(row => row.level);
    }

    private void OnBalancingChartGet(GetProgressionChartResponse answer)
    {
        cardProgressionChartDict = answer.xpRequiredPerLevel[LevelKinds.Card].ToDictionary(row => row.level);
        userProgressionChartDict = answer.xpRequiredPerLevel[LevelKinds.User].ToDictionary(row => row.level);
    }

    /// <summary>
    /// Keeps the order of the answer, because GetTierForTrophies and AllTiers pass the tiers on in
    /// it.
    /// </summary>
    private void OnTiersGet(GetMatchTiersResponse answer) => MatchTiers = new OrderedDictionary<TierId, MatchTierDto>(
        answer.matchTiersByTier.Select(tier => KeyValuePair.Create(Tiers.IntToTierId(Number(tier.Key)), tier.Value)));

    /// <summary>
    /// The descending sort is what lets GetMatchmakingRules stop at the first row that fits.
    /// </summary>
    private void OmMatchmakingBalancing(MatchmakingConfigurationResponse answer) => matchmakingBalancing =
        answer.tiers.ToDictionary(tier => Number(tier.Key), tier => tier.Value.OrderByDescending(rule => rule.onlinePlayers).ToArray());
}
