/*
 * Credits what an answer brings and shows its chests one by one in the chest opening prompt. Each
 * OpenLoot form wraps its own way of crediting in a function, and the flow calls it at the start
 * of Execute. That function returns the chests to show, and Run then goes through them, waiting
 * for each prompt to go before the next opens. Crediting must come first, because the counters in
 * Show are worked out backwards from the inventory that already includes everything.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Progression.Chests.Opening;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Progression.Loot;

/// <inheritdoc cref="IOpenLootFlowModule"/>
public sealed class OpenLootFlowModule : BaseModule, IOpenLootFlowModule
{
    public override string Id => nameof(IOpenLootFlowModule);

    public override long InitTimeout => -1;

    private static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    public IOpenLootFlow OpenLoot(ShopPurchaseDto shopBundleDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new OpenLootFlow(() => ReceiveGoods(shopBundleDto.inventoryDto, shopBundleDto.chests), screenToLoadOnComplete, screensToHide);

    /// <summary>
    /// The sequence is copied into a list once, when the flow runs, since it is gone through
    /// several times afterwards.
    /// </summary>
    public IOpenLootFlow OpenLoot(IEnumerable<ChestItemsDto> chestItemDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new OpenLootFlow(() => ReceiveCredited([.. chestItemDto]), screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(ChestItemsDto chestItemDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        OpenLoot([chestItemDto], screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(ClaimDailyQuestResponse dailyQuestResponse, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new OpenLootFlow(() => ReceiveQuestReward(dailyQuestResponse), screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(InventoryTransactionDto inventoryTransactionDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new OpenLootFlow(() => ReceiveGoods(inventoryTransactionDto.inventoryDto, inventoryTransactionDto.chests), screenToLoadOnComplete, screensToHide);

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    /// <summary>
    /// Has to look for new heroes before Receive stores the inventory, after which they would all
    /// count as owned. The abilities are fetched without waiting for them.
    /// </summary>
    private static IReadOnlyList<ChestItemsDto> ReceiveGoods(InventoryDto? inventory, IReadOnlyList<ChestItemsDto> chests)
    {
        if (inventory?.heroOwned.Any(static hero => !Inventory.IsHeroOwned(BackendNumbers.Hero(hero))) == true)
        {
            // They have learned some already.
            GameEngine.Module<IAbilityModule>().GetAbilities();
        }

        // GainAsChest is evaluated before Receive is entered, so it still compares with the old
        // balances. After the update the difference would be zero and no chest would appear.
        return Receive(inventory, chests.Count == 0 && inventory is not null ? GainAsChest(inventory) : chests);
    }

    /// <summary>
    /// The inventory and orbs are taken over either way. A chest is shown only if the reward's type
    /// is CHEST and the answer really holds its items.
    /// </summary>
    private static IReadOnlyList<ChestItemsDto> ReceiveQuestReward(ClaimDailyQuestResponse answer) =>
        Receive(answer.inventory, answer is { reward.Type: ERewardType.CHEST, chestItems: { } chest } ? [chest] : []);

    private static IReadOnlyList<ChestItemsDto> ReceiveCredited(IReadOnlyList<ChestItemsDto> chests)
    {
        // The filter limits only which orbs are added. All chests are still returned and shown.
        AddOrbs(chests.Where(static chest =>
            chest.ChestSubtype is ChestSubtype.COMMON_DAILY_REWARD or ChestSubtype.RARE_DAILY_REWARD or ChestSubtype.DUZEVA_DAILY_REWARD));
        return chests;
    }

    private static IReadOnlyList<ChestItemsDto> Receive(InventoryDto? inventory, IReadOnlyList<ChestItemsDto> chests)
    {
        // The orbs first: whoever hears of the new inventory finds them too.
        AddOrbs(chests);
        Inventory.UpdateInventory(inventory);
        return chests;
    }

    /// <summary>
    /// Adds the sum to the orbs held instead of replacing them, so running it twice for the same
    /// chests counts them twice. Without chests the sum is 0.
    /// </summary>
    private static void AddOrbs(IEnumerable<ChestItemsDto> chests) =>
        GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(chests.Sum(static chest => chest.orbs), replaceValue: false);

    /// <summary>
    /// Shards take precedence over gold. Going from 100 shards and 500 gold to 120 and 700 gives
    /// one chest with 20 shards; the 200 gold is not shown in it, though the inventory holds it. If
    /// neither has grown, there is no chest.
    /// </summary>
    private static ChestItemsDto[] GainAsChest(InventoryDto after) =>
        (after.hardCurrency - Inventory.HardCurrency, after.softCurrency - Inventory.SoftCurrency) switch
        {
            ( > 0 and var shards, _) => [new ChestItemsDto { chestSubtype = nameof(ChestSubtype.FREE), hardCurrency = shards }],
            (_, > 0 and var gold) => [new ChestItemsDto { chestSubtype = nameof(ChestSubtype.FREE), softCurrency = gold }],
            _ => [],
        };

    /// <param name="receive">Credits what is still to be credited, and gives the chests to show.</param>
    private sealed class OpenLootFlow(Func<IReadOnlyList<ChestItemsDto>> receive, EScreen screenToLoadOnComplete, EScreen[] screensToHide)
        : IOpenLootFlow
    {
        private readonly IUIModule screens = GameEngine.Module<IUIModule>();

        public event Action? QuitClicked;

        public event Action? ScreenShown;

        /// <summary>
        /// Each call runs the crediting again, so a flow must be executed only once.
        /// </summary>
        public FrameTask Execute(bool waitForScreenDestroy) => GameEngine.CoroutineRunner(Run(waitForScreenDestroy));

        private IEnumerator Run(bool waitForScreenDestroy)
        {
            var chests = receive();
            for (var index = 0; index < chests.Count; index++)
            {
                // Also holds back the first chest if a prompt from elsewhere is still open.
                yield return UntilPromptHasGone();
                yield return Show(chests[index], chestsToCome: [.. chests.Skip(index + 1)]);
                if (index == 0)
                {
                    ScreenShown?.Invoke();
                }
            }

            // With nothing to show the loop never raises the event, and whoever waits for it to
            // uncover the screens would wait forever.
            if (chests.Count == 0)
            {
                ScreenShown?.Invoke();
            }

            // The loop waits only before a chest, so the last one needs its own wait.
            if (waitForScreenDestroy && chests.Count > 0)
            {
                yield return UntilPromptHasGone();
            }
        }

        /// <summary>
        /// Takes the later chests off the balances so that each prompt ends at its own total. With
        /// 1000 gold held after chests of 100, 200 and 300, the three prompts get 500, 700 and
        /// 1000.
        /// </summary>
        private IEnumerator Show(ChestItemsDto chest, ChestItemsDto[] chestsToCome)
        {
            var info = new ChestOpeningPromptControllerInfo
            {
                ChestData = ChestOpeningChestVisualData.Of(chest, chestsToCome),
                Callback = () => QuitClicked?.Invoke(),

                // The inventory already holds all chests of the answer, and the counters should climb from one to the next.
                CurrentSoftCurrency = Inventory.SoftCurrency - chestsToCome.Sum(static later => later.softCurrency),
                CurrentHardCurrency = Inventory.HardCurrency - chestsToCome.Sum(static later => later.hardCurrency),
                PreviousScreen = screenToLoadOnComplete,
                IsFollowed = chestsToCome.Length > 0,
            };
            yield return screens.ShowOver(EScreen.ChestOpeningPrompt, info, screensToHide);
        }

        private IEnumerator UntilPromptHasGone()
        {
            // Read once, then cleared by the listener. If no prompt is loaded, the loop ends at
            // once without losing a frame.
            var isUp = screens.IsViewLoaded(EScreen.ChestOpeningPrompt);
            void OnGone() => isUp = false;

            ChestOpeningPromptController.chestOpenend.AddListener(OnGone);
            try
            {
                while (isUp)
                {
                    yield return null;
                }
            }
            finally
            {
                // The event belongs to the controller's type and outlives this wait, so a listener
                // left behind would pile up with every chest.
                ChestOpeningPromptController.chestOpenend.RemoveListener(OnGone);
            }
        }
    }
}
