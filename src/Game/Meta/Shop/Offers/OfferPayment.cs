using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>What the button on an offer's banner does: it asks the price, pays and opens what was bought.</summary>
internal static class OfferPayment
{
    /// <param name="received">Runs once the offer has been bought.</param>
    public static void Ask(ShopBundleDto bundle, Action? received = null) =>
        new Payment<ShopPurchaseDto>(Price.Of(bundle), $"Chest:{bundle.id}", () => Purchase(bundle))
        {
            Loot = OpenLoot,
            Received = _ => received?.Invoke(),
        }.Ask();

    private static PurchaseProcess Purchase(ShopBundleDto bundle)
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticSpecialOfferPurchaseEvent(bundle.id));
        return GameEngine.Module<IShopModule>().Purchase(bundle);
    }

    private static IOpenLootFlow OpenLoot(ShopPurchaseDto answer)
    {
        var behind = GameEngine.Module<IUIModule>().MainView ?? EScreen.MainHubScreen;
        return GameEngine.Module<IOpenLootFlowModule>().OpenLoot(answer, behind, [behind, EScreen.NavigationAuxiliary]);
    }
}
