/*
 * Fills the shop's shelves from the shop module and turns each press into a prompt or, for an
 * offer, a payment request. Initialize_Internal wires the events, shows the offers already at hand
 * and calls UpdatePurchases, which runs again on updates of the inventory and of the daily time.
 * That call refills the shelves at once, whereas the offers go through offersBuild, a task that
 * asks for them anew and shows them at its end.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Shop.Details;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>Keeps the shelves and the offers as the shop and the inventory have them, and opens the prompt of what is pressed.</summary>
public sealed class ShopScreenController : ScreenController<ShopScreenView>
{
    private readonly IShopModule shopModule = GameEngine.Module<IShopModule>();
    /// <summary>
    /// The latest run of InitOfferSlots, null until RebuildOffers has started the first.
    /// </summary>
    private FrameTask? offersBuild;
    private bool hasJumped;

    /// <summary>Only the first time: after a chest the player comes back to where it was bought.</summary>
    public override void OnReveal()
    {
        if (!hasJumped && ViewInfo is ShopScreenViewInfo info)
        {
            hasJumped = true;
            Screen.JumpToSection(info.JumpToSection);
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Shop"));
        shopModule.IsNewlyUpdated = false;

        Subscribe(UpdatePurchases, InventoryModule.update);
        Subscribe(UpdatePurchases, ShopModule.dailyTimeUpdated);
        Subscribe(Screen.UpdateCardOfferTimer, ShopModule.updateDailyDealTimer);
        Screen.CardSlotClicked += ScreenOnCardSlotClicked;
        Screen.ChestSlotClicked += ScreenOnChestSlotClicked;
        Screen.CoinSlotClicked += pack => Open(EScreen.ShopCoinsDetailsPrompt, new ShopCoinsDetailsPromptControllerInfo(pack));
        Screen.SkinSection.SkinSlotClicked += skin => Open(EScreen.ShopSkinDetailsPrompt, new ShopSkinDetailsPromptControllerInfo(skin));
        Screen.OffersSection.OfferClicked += static offer => OfferPayment.Ask(offer.Bundle);
        Screen.OffersSection.OfferEnded += RebuildOffers;

        // As the hub has fetched them: the shelves do not wait for the network.
        Screen.OffersSection.Show(OffersOnDisplay());
        UpdatePurchases();
        Platform.Log.Info("Shop: Created all card slots");
        Platform.Log.Info("Shop: Created all skins slots");
        Platform.Log.Info("Shop: Created all chest slots");
        Platform.Log.Info("Shop: Created all coins slots");
        yield break;
    }

    private void UpdatePurchases()
    {
        RebuildOffers();
        // Of gives null for an unknown card and OfType drops it, so there can be fewer slots than
        // deals.
        Screen.SetCardSlotDatas(shopModule.DailyDeals.Select(ShopScreenCardSlotVisualData.Of).OfType<ShopScreenCardSlotVisualData>());
        Screen.SetChestSlotDatas(ByPrice(ShopBundleType.CHEST).Select(ShopScreenChestSlotVisualData.Of).OfType<ShopScreenChestSlotVisualData>());
        Screen.SetCoinSlotDatas(ByPrice(ShopBundleType.SOFT_CURRENCY).Select(ShopScreenCoinSlotVisualData.Of));
        Screen.SkinSection.SetSkinSlotDatas(ByPrice(ShopBundleType.SKIN).SelectMany(ShopScreenSkinSlotVisualData.Of));
    }

    /// <summary>
    /// A null from the module counts as an empty shelf. The number in Cost alone decides: 80 comes
    /// before 500, and equal costs keep the module's order.
    /// </summary>
    private IEnumerable<ShopBundleDto> ByPrice(ShopBundleType type) =>
        (shopModule.GetBundleByType(type) ?? []).OrderBy(static bundle => Price.Of(bundle).Cost);

    private void RebuildOffers()
    {
        // Each run ends by showing its offers, so an older one left running could overwrite the
        // result of the newer.
        if (offersBuild is not null)
        {
            Platform.Tasks.Stop(offersBuild);
        }

        offersBuild = StartTask(InitOfferSlots());
    }

    private IEnumerator InitOfferSlots()
    {
        yield return shopModule.GetOffers();
        // Each call is waited for, because isHeard reads IsViewed afterwards.
        foreach (var offer in shopModule.Offers.Where(static offer => !offer.IsViewed))
        {
            yield return shopModule.ViewOffer(offer);
        }

        yield return shopModule.GetWeekLongOffer();

        // Services that do not even hear that an offer was seen would not sell it either.
        var isHeard = shopModule.Offers.All(static offer => offer.IsViewed) || shopModule.WeekLongOffer is { IsRunning: true };
        // All also holds for an empty list. With one of three offers still unviewed and no
        // week-long offer running, the section is emptied, even if Initialize_Internal had filled
        // it.
        Screen.OffersSection.Show(isHeard ? OffersOnDisplay() : []);
    }

    /// <summary>
    /// The week-long offer comes first; OfType drops it when it is null. Special offers count only
    /// with the display type POPUP, and whatever is not running is left out.
    /// </summary>
    private List<ShopOffer> OffersOnDisplay() =>
    [
        .. shopModule.Offers.Where(static offer => offer.Special?.DisplayType == OfferType.POPUP)
            .Prepend(shopModule.WeekLongOffer).OfType<ShopOffer>().Where(static offer => offer.IsRunning),
    ];

    private void ScreenOnCardSlotClicked(ShopScreenCardSlotVisualData card)
    {
        if (!card.IsAlreadyPurchased)
        {
            Platform.Log.Info($"ScreenOnCardSlotClicked : {card.Deal.cardId}");
            Open(EScreen.ShopCardDetailsPrompt, new ShopCardDetailsPromptControllerInfo(card.Deal.cardId));
        }
    }

    private void ScreenOnChestSlotClicked(ShopScreenChestSlotVisualData chest)
    {
        // The contents depend on the account's tier at the moment of the click, so they are worked
        // out here and not kept in the slot's data.
        var contents = ChestPreviewVisualData.ExtractVisualData(chest.Chest.ChestType, GameEngine.Module<IAccountModule>().CurrentTier);
        Open(EScreen.ShopDuzevaBoxDetailsPrompt, new ShopDuzevaBoxDetailsPromptControllerInfo(contents, chest.Bundle));
    }

    private void Open(EScreen prompt, IScreenControllerInfo info) => UIModule.ShowView(prompt, EViewLayer.Prompt, info);
}
