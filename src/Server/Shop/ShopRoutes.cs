/*
 * Ties each address of the shop to a method here or to the deals, offers or codes. Listing only
 * reads the bundles. A purchase goes through Buy, which checks the request, the price and earlier
 * purchases before it takes payment and gives the items.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Hosting;
using Fennow.Server.Players;

namespace Fennow.Server.Shop;

/// <summary>The shop service.</summary>
internal sealed class ShopRoutes(Services services) : IRoutes
{
    private const int MostAtOnce = 10;

    private readonly ShopBundles bundles = new(services.Rules);
    private readonly ItemGrants gifts = services.ItemGrants;
    private readonly DailyDeals deals = new(services.Rules, services.Clock, services.ChestContents);
    private readonly Codes codes = new(services.Rules, services.Clock, services.ItemGrants);
    /// <summary>
    /// Without offers, an empty list and no week stand in, so that the routes below need no check
    /// of their own.
    /// </summary>
    private readonly Offers offers = services.Options.HasOffers
        ? new(services.Rules.Settings.shop.offers, services.Rules.Settings.shop.weekLongEvent, services.Clock)
        : new([], week: null, services.Clock);

    public void Map(ServiceRouter router)
    {
        // Without a type the same address lists everything.
        router.Read(WebServiceURL.ShopByTypeFullFormat, request => OnSale(request.Text(1)));
        router.Change(WebServiceURL.PurchaseFullFormat, request =>
            Buy(request.Player, request.Number(0), request.Number(1)));
        router.Change(WebServiceURL.DailyDealsFull, request => deals.Today(request.Player));
        router.Change(WebServiceURL.PurchaseDailyDealsFull, (request, wanted) =>
            deals.Buy(request.Player, wanted));
        router.Read(WebServiceURL.OffersFull, request => offers.Running(request.Player));
        router.Change(WebServiceURL.ViewOffersFull, request => offers.MarkSeen(request.Player, request.Number(0)));
        router.Read(WebServiceURL.GetWeekLong, request => offers.Week(request.Player));
        router.Change(WebServiceURL.PromoCodeValidation, (request, typed) =>
            codes.Redeem(request.Player, typed.code));
    }

    /// <summary>
    /// A type that matches no bundle gives an empty list. Whether an offer is running is left to
    /// Buy.
    /// </summary>
    private GetShopResponse OnSale(string? type) => new()
    {
        bundles = [.. bundles.All.Where(bundle => type is null or nameof(ShopBundleType.NONE) || bundle.type == type)],
    };

    private Answer<ShopPurchaseDto> Buy(Player player, long? id, long? quantity)
    {
        // A missing id or quantity is refused too, as null fits neither pattern. Three of a
        // consumable bundle with only gold pass; two with a chest do not.
        if (bundles.Find(id) is not { } bundle || quantity is not (>= 1 and <= MostAtOnce)
            || (quantity > 1 && (!bundle.consumable || bundle.items.Any(item => item.Type is ShopItemType.CHEST or ShopItemType.SKIN or ShopItemType.HERO)))
            || !offers.IsOnSale(bundle))
        {
            return Refusal.InvalidValue;
        }

        // A soft price of 1 or more wins, even where a hard one is set as well.
        var (currency, price) = bundle.softCurrencyCost >= 1
            ? (CurrencyType.SOFT, bundle.softCurrencyCost)
            : (CurrencyType.HARD, bundle.hardCurrencyCost);

        // A bundle without a price is sold for money elsewhere, or only shown.
        if (price < 1)
        {
            return Refusal.InvalidValue;
        }

        // Purchases are remembered by number, so a new bundle under the number of an old one-time
        // bundle is refused to those who bought that.
        if (player.Shop.BundlesBought.Contains(bundle.id))
        {
            return Refusal.AlreadyDone;
        }

        if (!bundle.consumable)
        {
            // A refusal below takes this back.
            player.Shop.BundlesBought.Add(bundle.id);
        }

        // Payment comes before the items: three at 80 need 240, or nothing is given.
        return player.TryPay(currency, price * quantity.Value)
            ? gifts.Give(player, bundle.items, (int)quantity.Value)
            : Refusal.NotEnoughCurrency;
    }
}
