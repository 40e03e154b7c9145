using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression.Campaign.Prompts;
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
        Goods(shopBundleDto.inventoryDto, shopBundleDto.chests, shopBundleDto.cardDelta, screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(IEnumerable<ChestItemsDto> chestItemDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new OpenLootFlow(() => ReceiveCredited([.. chestItemDto]), screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(ChestItemsDto chestItemDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        OpenLoot([chestItemDto], screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(ClaimDailyQuestResponse dailyQuestResponse, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new OpenLootFlow(() => ReceiveQuestReward(dailyQuestResponse), screenToLoadOnComplete, screensToHide);

    public IOpenLootFlow OpenLoot(InventoryTransactionDto inventoryTransactionDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        Goods(inventoryTransactionDto.inventoryDto, inventoryTransactionDto.chests, inventoryTransactionDto.cardDelta, screenToLoadOnComplete, screensToHide);

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    private static OpenLootFlow Goods(
        InventoryDto? inventory, IReadOnlyList<ChestItemsDto> chests, CardDeltaDto[] cards, EScreen screenToLoadOnComplete, EScreen[] screensToHide) =>
        new(() => Receive(inventory, ReceivedLoot.Of(inventory, chests, cards)), screenToLoadOnComplete, screensToHide);

    private static ReceivedLoot ReceiveQuestReward(ClaimDailyQuestResponse answer) =>
        Receive(answer.inventory, new ReceivedLoot(answer is { reward.Type: ERewardType.CHEST, chestItems: { } chest } ? [chest] : []));

    private static ReceivedLoot ReceiveCredited(IReadOnlyList<ChestItemsDto> chests)
    {
        AddOrbs(chests.Where(static chest =>
            chest.ChestSubtype is ChestSubtype.COMMON_DAILY_REWARD or ChestSubtype.RARE_DAILY_REWARD or ChestSubtype.DUZEVA_DAILY_REWARD));
        return new ReceivedLoot(chests);
    }

    private static ReceivedLoot Receive(InventoryDto? inventory, ReceivedLoot loot)
    {
        // The orbs first: whoever hears of the new inventory finds them too.
        AddOrbs(loot.Chests);
        Inventory.UpdateInventory(inventory);
        return loot;
    }

    private static void AddOrbs(IEnumerable<ChestItemsDto> chests) =>
        GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(chests.Sum(static chest => chest.orbs), replaceValue: false);

    /// <param name="receive">Credits what is still to be credited, and gives what is to be shown.</param>
    private sealed class OpenLootFlow(Func<ReceivedLoot> receive, EScreen screenToLoadOnComplete, EScreen[] screensToHide)
        : IOpenLootFlow
    {
        private readonly IUIModule screens = GameEngine.Module<IUIModule>();

        public event Action? QuitClicked;

        public event Action? ScreenShown;

        public FrameTask Execute(bool waitForScreenDestroy) => GameEngine.CoroutineRunner(Run(waitForScreenDestroy));

        private IEnumerator Run(bool waitForScreenDestroy)
        {
            var loot = receive();
            if (loot.Heroes.Count > 0)
            {
                // They have learned some already.
                yield return GameEngine.Module<IAbilityModule>().GetAbilities();
            }

            var chests = loot.Chests;
            for (var index = 0; index < chests.Count; index++)
            {
                yield return UntilPromptHasGone();
                yield return Show(chests[index], chestsToCome: [.. chests.Skip(index + 1)]);
                if (index == 0)
                {
                    ScreenShown?.Invoke();
                }
            }

            if (chests.Count == 0)
            {
                ScreenShown?.Invoke();
            }

            // By themselves: who waits for the chests may keep the screens covered until then.
            GameEngine.CoroutineRunner(Present(loot));
            if (waitForScreenDestroy && chests.Count > 0)
            {
                yield return UntilPromptHasGone();
            }
        }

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

        private IEnumerator Present(ReceivedLoot loot)
        {
            var heroes = GameEngine.Module<IHeroModule>();
            foreach (var news in loot.Heroes.Select(static hero => new CampaignUnlockHeroScreenControllerInfo(hero))
                .Concat(loot.Skins.Select(skin => new CampaignUnlockHeroScreenControllerInfo(heroes.EntityDefinitionToHeroId(skin.HeroEntityId), Skin: skin))))
            {
                yield return UntilPromptHasGone();
                yield return screens.UntilAtRest();
                var isClosed = false;
                yield return screens.Ask(EScreen.CampaignUnlockHeroScreen, news with { OnClose = () => isClosed = true }, () => isClosed);
            }
        }

        private IEnumerator UntilPromptHasGone()
        {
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
                ChestOpeningPromptController.chestOpenend.RemoveListener(OnGone);
            }
        }
    }
}
