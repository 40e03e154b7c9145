/*
 * Offers one daily deal for sale, as single copies or all that are left. The deal is looked up
 * again in the shop module for each display and each click, so the prompt keeps just the card's
 * number. A click goes through a payment, whose answer first updates the shop's deals and the
 * inventory and then refreshes the prompt if it still exists. A change of the daily deals closes
 * the prompt along with any open question.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>Sells the copies of one daily deal. It stays open after a purchase, but not beyond the day, nor after a sleep in which copies were sold.</summary>
public sealed class ShopCardDetailsPromptController : ScreenController<ShopCardDetailsPromptView>
{
    private readonly IShopModule shopModule = GameEngine.Module<IShopModule>();

    private long CardId => Info<ShopCardDetailsPromptControllerInfo>().Id;

    /// <summary>
    /// Null once the deals hold no entry for this card; callers then leave the screen as it is or
    /// refuse to buy.
    /// </summary>
    private ShopScreenCardSlotVisualData? CardData =>
        shopModule.DailyDeals.FirstOrDefault(deal => deal.cardId == CardId) is { } found ? ShopScreenCardSlotVisualData.Of(found) : null;

    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.AllButGoldBar);

    protected override IEnumerator Initialize_Internal()
    {
        Screen.BuyUnitButtonClicked += () => Buy(isAll: false);
        Screen.BuyBundleButtonClicked += () => Buy(isAll: true);
        Subscribe(OnNewDeals, ShopModule.dailyTimeUpdated);
        UpdateCardData();
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void UpdateCardData()
    {
        if (CardData is { } data)
        {
            Screen.SetCardData(data);
        }
    }

    /// <summary>
    /// Checks the deal as it stands at the click: one that is gone or already bought asks nothing.
    /// </summary>
    private void Buy(bool isAll)
    {
        if (CardData is not { IsAlreadyPurchased: false } data)
        {
            return;
        }

        // With 3 copies left, the bundle takes the bundle price and a count of 3, the single copy
        // the unit price and 1. Both are fixed here, before the question is asked.
        var (price, count) = isAll ? (data.BundlePrice, data.Deal.remainingQuantity) : (data.UnitPrice, 1);
        new Payment<PurchaseDailyDealResponse>(price, $"Deal:{CardId}", () => shopModule.PurchaseDailyDeal(CardId, count))
        {
            ShortageConfirmed = GoToGold,
            Received = answer => Receive(answer, data.Definition, count, price.IsFree),
        }.Ask();
    }

    private void GoToGold()
    {
        CloseSelf();
        ShopEntrance.Open(EShopSection.CoinSection);
    }

    private void Receive(PurchaseDailyDealResponse answer, CardDefinition card, int count, bool isFree)
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPurchaseCardEvent(card.CardId, isFree));

        // The deals first: the shelves read them when they hear of the inventory.
        shopModule.UpdateDailyDeals(answer.dailyDeals);
        GameEngine.Module<IInventoryModule>().UpdateInventory(answer.inventory);
        // The player may have left while the answer was on its way. Deals and inventory are
        // applied above regardless; just the display needs a living screen.
        if (Exists)
        {
            Screen.DisplayPurchaseFX(card.Rarity, isBundle: count > 1);
            // UpdateDailyDeals tells nobody, so the prompt has to read the new remaining quantity
            // itself.
            UpdateCardData();
        }
    }

    /// <summary>The question about the old deal goes as well.</summary>
    private void OnNewDeals()
    {
        foreach (var prompt in (ReadOnlySpan<EScreen>)[EScreen.PopupPrompt, ScreenType])
        {
            if (UIModule.IsViewLoaded(prompt) || UIModule.IsTransitioning(prompt))
            {
                UIModule.CloseView(prompt, new CloseViewParameters(ForceTransition: true));
            }
        }
    }
}
