using System.Collections;
using System.Globalization;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <inheritdoc cref="IDailyRewardModule"/>
public sealed class DailyRewardModule : BackendModule, IDailyRewardModule, IAccountRelativeModule
{
    private const string ProcessingKey = "ClaimDailyReward";

    private static readonly PerGame<Action?> onDataChangedHandlers = new(() => null);

    private GetDailyRewardsResponse dailyRewardsData = new();
    private FrameTask? claim;

    public DailyRewardModule(AssetPath configPath)
        : base(configPath) => AddDepedency<IAccountModule>();

    /// <summary>The calendar has been fetched, or a reward claimed.</summary>
    public static event Action? OnDataChanged
    {
        add => onDataChangedHandlers.Value += value;
        remove => onDataChangedHandlers.Value -= value;
    }

    public override string Id => nameof(IDailyRewardModule);

    public DailyRewardModuleConfig Config { get; private set; } = new();

    public int Today => (int)dailyRewardsData.freeRewardDay;

    public bool HasRewardWaiting => !IsCollected(Today) || dailyRewardsData.vipRewardsAvailable.Exists(day => !IsCollected(day) || !IsVipCollected(day));

    public RewardDto GetReward(int day) => DayOf(day).normalReward ?? throw new InvalidOperationException($"Day {day} has no reward.");

    public RewardDto GetVipReward(int day) => DayOf(day).vipReward ?? throw new InvalidOperationException($"Day {day} has no VIP reward.");

    public int GetCatchUpCost(int day) => day < Today && !IsVipAvailable(day) ? DayOf(day).catchUpCost : 0;

    public bool IsCollected(int day) => dailyRewardsData.collectedNormalRewards.Contains(day);

    public bool IsVipCollected(int day) => dailyRewardsData.collectedVipRewards.Contains(day);

    public bool IsVipAvailable(int day) => dailyRewardsData.vipRewardsAvailable.Contains(day);

    public FrameTask GetDailyRewards() => StartCoroutine(LoadCalendar());

    public FrameTask ReloadAccountData() => GetDailyRewards();

    public void ClaimReward(int day) => BeginClaim(day, isVip: false);

    public void ClaimVipReward(int day) => BeginClaim(day, isVip: true);

    public override void Dispose()
    {
        onDataChangedHandlers.Value = null;
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<DailyRewardModuleConfig>(config => Config = config);
        yield return LoadCalendar();
    }

    /// <summary>The loot flow shows nothing but chests, so a bare reward is put into one.</summary>
    private static ChestItemsDto AsChest(PostDailyRewardsClaimResponse answer) => answer.chestItems ?? new ChestItemsDto
    {
        chestType = nameof(EChestType.DAILY_REWARD),
        chestSubtype = nameof(ChestSubtype.COMMON_DAILY_REWARD),
        softCurrency = answer.currencyDelta.Where(static delta => delta is { CurrencyType: CurrencyType.SOFT, currencyDelta: > 0 }).Sum(static delta => delta.currencyDelta),
        hardCurrency = answer.currencyDelta.Where(static delta => delta.CurrencyType == CurrencyType.HARD).Sum(static delta => delta.currencyDelta),
        orbs = Math.Max(0, answer.abilityOrbsDelta),
        cards = [.. answer.cardDelta.Select(static delta => new ChestCardDto { id = delta.cardId, quantity = delta.cardDelta })],
    };

    private DailyRewardDto DayOf(int day) => dailyRewardsData.dailyRewards[day.ToString(CultureInfo.InvariantCulture)];

    private IEnumerator LoadCalendar() => Load<GetDailyRewardsResponse>(WebServiceURL.GetDailyRewards, answer =>
    {
        dailyRewardsData = answer;
        onDataChangedHandlers.Value?.Invoke();
    });

    private void BeginClaim(int day, bool isVip)
    {
        if (claim is not { IsOver: false })
        {
            claim = StartCoroutine(Claim(day, isVip));
        }
    }

    private IEnumerator Claim(int day, bool isVip)
    {
        using var waiting = GameEngine.Module<IProcessingModule>().Hold(ProcessingKey);

        // The services take the price of a missed day unasked, and midnight may have passed since the player saw it.
        var seen = (Today, GetCatchUpCost(day));
        yield return LoadCalendar();
        if (seen != (Today, GetCatchUpCost(day)))
        {
            yield break;
        }

        var route = isVip ? WebServiceURL.PostDailyRewardsClaimVipFormat : WebServiceURL.PostDailyRewardsClaimFormat;
        var call = Network.SendRequest<PostDailyRewardsClaimResponse>(route.Fill(day), HTTPMethods.Post);
        yield return call;
        if (call.Response is not { inventoryDto: { } inventory } answer)
        {
            GameEngine.Platform.Log.Error($"DailyRewardModule::Claim --> Error: {call.Error}");
            InfoPopup.ShowServerErrorHandlingMessage(
                "Screens/PopupPrompt/TitleClaimDailyRewardError", "Screens/PopupPrompt/MessageClaimDailyRewardError", "Screens/PopupPrompt/btnConfirm");
            yield break;
        }

        (isVip ? dailyRewardsData.collectedVipRewards : dailyRewardsData.collectedNormalRewards).Add(day);
        onDataChangedHandlers.Value?.Invoke();
        GameEngine.Module<IInventoryModule>().UpdateInventory(inventory);
        yield return GameEngine.Module<IOpenLootFlowModule>().OpenLoot(AsChest(answer), EScreen.DailyRewardsPrompt, []).Execute(waitForScreenDestroy: false);
    }
}
