using System.Globalization;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop;

/// <summary>What is on sale for gold and shards, and the way to buy it. Whoever buys applies the answer, or shows that there is none.</summary>
public interface IShopModule : IBaseModule
{
    ShopModuleConfig Config { get; }

    IReadOnlyList<DailyDealDto> DailyDeals { get; }

    /// <summary>Whether the player has yet to see the daily deals.</summary>
    bool IsNewlyUpdated { get; set; }

    /// <summary>As last fetched, but for those that this content cannot show. Some may have ended since.</summary>
    IReadOnlyList<ShopOffer> Offers { get; }

    /// <inheritdoc cref="Offers"/>
    ShopOffer? WeekLongOffer { get; }

    /// <summary>In the services' order; nothing when none of the type is on sale.</summary>
    List<ShopBundleDto>? GetBundleByType(ShopBundleType bundleType);

    ShopBundleDto? GetBundle(ShopBundleType bundleType, long id);

    /// <summary>Replaces the whole catalogue by the bundles of one type, or by all for <see cref="ShopBundleType.NONE"/>.</summary>
    FrameTask GetShop(ShopBundleType shopBundle);

    FrameTask GetDailyDeals();

    /// <summary>A failure keeps the old ones, and tells nobody.</summary>
    FrameTask GetOffers();

    /// <summary>Asks nothing while the tutorial is in progress.</summary>
    FrameTask GetWeekLongOffer();

    /// <summary>Tells the services that the player has seen it, and takes the offers of their answer.</summary>
    FrameTask ViewOffer(ShopOffer offer);

    /// <summary>Shows each offer that the player has not seen in its prompt, the week-long one first.</summary>
    FrameTask DisplayOffers();

    /// <summary>Buys it once.</summary>
    PurchaseProcess Purchase(ShopBundleDto bundle) => Purchase(bundle.Type, bundle.id.ToString(CultureInfo.InvariantCulture), 1);

    /// <param name="bundleId">The bundle's number in decimal.</param>
    PurchaseProcess Purchase(ShopBundleType bundleType, string bundleId, int qte);

    PurchaseDailyProcess PurchaseDailyDeal(long cardId, int qte);

    /// <summary>Takes the deals as a purchase left them, and tells nobody.</summary>
    void UpdateDailyDeals(DailyDealDto[] updatedDailyDeals);
}
