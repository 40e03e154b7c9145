/*
 * Shows the shop, its detail prompts and the special offer, each in the states worth looking at.
 * Samples that need offers register answers with SampleNetwork, let the shop module fetch them as
 * usual and only then open a screen. Others change the daily deals or the inventory first, or pick
 * a bundle that the shop already has.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Shop.Details;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Samples;

/// <summary>The shop and its prompts. Samples run without the services' offers, so these bring their own.</summary>
internal sealed class ShopSamples : ISampleList
{
    /// <summary>
    /// In milliseconds: 60 × 60 × 1000.
    /// </summary>
    private const long Hour = 3_600_000;

    /// <summary>
    /// What reads the shop is handed over as a delegate, so building the expressions here does not
    /// yet need its deals or bundles.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.ShopScreen, () => Shelves(WithOffers(hasWeek: true, 22, 23))),
        new ManagedSample(EScreen.ShopScreen, () => Shelves(WithOffers(hasWeek: false, 21)), "one-offer"),
        ManagedSample.With(EScreen.ShopScreen, static () => null, "no-offer"),
        ManagedSample.By(EScreen.ShopScreen, SoldOut, "sold-out"),
        new ManagedSample(EScreen.ShopScreen, Skins, "skins"),
        new ManagedSample(EScreen.ShopScreen, AllSkinsOwned, "all-skins"),
        ManagedSample.With(EScreen.ShopCardDetailsPrompt, static () => new ShopCardDetailsPromptControllerInfo(Shop.DailyDeals[^1].cardId)),
        ManagedSample.With(EScreen.ShopCardDetailsPrompt, static () => new ShopCardDetailsPromptControllerInfo(Shop.DailyDeals[0].cardId), "free"),
        ManagedSample.With(EScreen.ShopCoinsDetailsPrompt, static () =>
            new ShopCoinsDetailsPromptControllerInfo(ShopScreenCoinSlotVisualData.Of(Last(ShopBundleType.SOFT_CURRENCY)))),
        ManagedSample.With(EScreen.ShopSkinDetailsPrompt, static () =>
            new ShopSkinDetailsPromptControllerInfo(ShopScreenSkinSlotVisualData.Of(Last(ShopBundleType.SKIN)).First())),
        ManagedSample.With(EScreen.ShopDuzevaBoxDetailsPrompt, static () =>
            new ShopDuzevaBoxDetailsPromptControllerInfo(ChestPreviewVisualData.ExtractVisualData(ChestSubtype.DUZEVA, 1), Last(ShopBundleType.CHEST))),
        new ManagedSample(EScreen.PopupPrompt, AskForPrice, "purchase"),
        new ManagedSample(EScreen.SpecialOfferPrompt, () => Offer(23)),
        new ManagedSample(EScreen.SpecialOfferPrompt, () => Offer(22), "dawn"),
    ];

    private static IShopModule Shop => GameEngine.Module<IShopModule>();

    /// <summary>
    /// Needs at least one bundle of the type, since neither a missing nor an empty list is caught
    /// here.
    /// </summary>
    private static ShopBundleDto Last(ShopBundleType type) => Shop.GetBundleByType(type)![^1];

    /// <summary>The question that follows a press on the price.</summary>
    private static IEnumerator AskForPrice()
    {
        // Index 1 is the second chest bundle, so the shop must have two or more.
        var (chest, bundle) = (ChestPreviewVisualData.ExtractVisualData(ChestSubtype.RARE, 1), Shop.GetBundleByType(ShopBundleType.CHEST)![1]);
        // Waited for, because the view whose button is pressed next can be fetched only once it is
        // shown.
        yield return GameEngine.Module<IUIModule>().ShowViewAsync(
            EScreen.ShopDuzevaBoxDetailsPrompt, EViewLayer.Prompt, new ShopDuzevaBoxDetailsPromptControllerInfo(chest, bundle));
        GameEngine.Module<IUIModule>().GetView<ShopDuzevaBoxDetailsPromptView>(EScreen.ShopDuzevaBoxDetailsPrompt)!.OnBuyButtonClick();
    }

    /// <summary>
    /// Registers both answers before the two fetches below, which would otherwise not find them.
    /// Without a week an empty answer is still registered, because it replaces one left by an
    /// earlier sample.
    /// </summary>
    private static IEnumerator WithOffers(bool hasWeek, params long[] bundles)
    {
        // From 0 to 125 hours leaves 5 days and 5 hours.
        SampleNetwork.Answer(WebServiceURL.GetWeekLong, hasWeek ? new WeekLongDto { nowTimestamp = 0, endTimestamp = 125 * Hour } : new WeekLongDto());
        // One offer for each id: 22 and 23 give two offers, in that order, both ending at 52
        // hours.
        SampleNetwork.Answer(WebServiceURL.OffersFull, new GetOffersResponse
        {
            activeOffers =
            [
                .. bundles.Select(static bundle =>
                    new OfferDto { displayType = nameof(OfferType.POPUP), shopBundleId = bundle, endTimestamp = 52 * Hour, viewed = true }),
            ],
        });
        yield return Shop.GetWeekLongOffer();
        yield return Shop.GetOffers();
    }

    /// <summary>
    /// Runs the given routine to its end first, so that the shop has its offers when the screen
    /// opens.
    /// </summary>
    private static IEnumerator Shelves(IEnumerator offers)
    {
        yield return offers;
        ManagedScreenSamples.Show(EScreen.ShopScreen);
    }

    private static IEnumerator Offer(long bundle)
    {
        yield return WithOffers(hasWeek: false, bundle);
        // With a single bundle asked for, the first offer is the one wanted. An empty list would
        // throw here.
        ManagedScreenSamples.Show(EScreen.SpecialOfferPrompt, new SpecialOfferPromptControllerInfo(Shop.Offers[0]));
    }

    private static void SoldOut()
    {
        // Each deal is replaced by one with just its card and price, and all its other fields fall
        // back to their defaults.
        Shop.UpdateDailyDeals([.. Shop.DailyDeals.Select(static deal => new DailyDealDto { cardId = deal.cardId, singleCardPrice = deal.singleCardPrice })]);
        ManagedScreenSamples.Show(EScreen.ShopScreen);
    }

    private static IEnumerator Skins()
    {
        ShopEntrance.Open(EShopSection.SkinSection);
        yield return new WaitForSeconds(1);
    }

    /// <summary>
    /// Has no yield of its own, so the inventory is filled as soon as this is called, before the
    /// returned routine takes its first step and opens the shop. Each skin bundle must have an
    /// item, as the first one's id is what counts as owned.
    /// </summary>
    private static IEnumerator AllSkinsOwned()
    {
        ((InventoryModule)GameEngine.Module<IInventoryModule>()).Inventory.skinOwned =
            [.. Shop.GetBundleByType(ShopBundleType.SKIN)!.Select(static bundle => bundle.items[0].itemId)];
        return Skins();
    }
}
