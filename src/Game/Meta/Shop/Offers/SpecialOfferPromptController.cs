using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>Sells one offer, over the hub or over the shop, and tells the services that the player has seen it.</summary>
public sealed class SpecialOfferPromptController : ScreenController<SpecialOfferPromptView>
{
    private readonly IShopModule shopModule = GameEngine.Module<IShopModule>();

    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.AllButShardsBar);

    protected override IEnumerator Initialize_Internal()
    {
        var offer = Info<SpecialOfferPromptControllerInfo>().Offer;
        if (!offer.IsViewed)
        {
            shopModule.ViewOffer(offer);
        }

        var banner = Screen.AddContent(offer.Content);
        banner.Show(offer);
        banner.Clicked += () => OnPurchase(offer.Bundle);
        Screen.CloseButtonClicked += CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void OnPurchase(ShopBundleDto bundle) => new Payment<ShopPurchaseDto>(Price.Of(bundle), $"Chest:{bundle.id}", () => Purchase(bundle))
    {
        Loot = OpenLoot,
        Received = _ => CloseSelf(),
    }.Ask();

    private PurchaseProcess Purchase(ShopBundleDto bundle)
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticSpecialOfferPurchaseEvent(bundle.id));
        return shopModule.Purchase(bundle);
    }

    private IOpenLootFlow OpenLoot(ShopPurchaseDto answer)
    {
        var behind = UIModule.MainView ?? EScreen.MainHubScreen;
        return GameEngine.Module<IOpenLootFlowModule>().OpenLoot(answer, behind, [behind, EScreen.NavigationAuxiliary]);
    }
}
