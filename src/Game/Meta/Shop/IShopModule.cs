using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop;

/// <summary>What is on sale for gold and shards, and the way to buy it. Whoever buys applies the answer, or shows that there is none.</summary>
public interface IShopModule : IBaseModule
{
    ShopModuleConfig Config { get; }

    IReadOnlyList<DailyDealDto> DailyDeals { get; }

    /// <summary>Whether the player has yet to see the daily deals.</summary>
    bool IsNewlyUpdated { get; set; }

    /// <summary>In the services' order; nothing when none of the type is on sale.</summary>
    List<ShopBundleDto>? GetBundleByType(ShopBundleType bundleType);

    /// <summary>Replaces the whole catalogue by the bundles of one type, or by all for <see cref="ShopBundleType.NONE"/>.</summary>
    FrameTask GetShop(ShopBundleType shopBundle);

    FrameTask GetDailyDeals();

    /// <param name="bundleId">The bundle's number in decimal.</param>
    PurchaseProcess Purchase(ShopBundleType bundleType, string bundleId, int qte);

    PurchaseDailyProcess PurchaseDailyDeal(long cardId, int qte);

    /// <summary>Takes the deals as a purchase left them, and tells nobody.</summary>
    void UpdateDailyDeals(DailyDealDto[] updatedDailyDeals);
}
