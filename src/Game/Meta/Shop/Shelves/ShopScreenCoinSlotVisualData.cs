using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A gold pack. One without an entry in the shop's configuration has neither title nor sprite.</summary>
public sealed record ShopScreenCoinSlotVisualData(ShopBundleDto Bundle, ShopSoftCurrencyEntry? Entry)
{
    public int Count => Bundle.items.Sum(static item => item.quantity);

    public static ShopScreenCoinSlotVisualData Of(ShopBundleDto bundle) =>
        new(bundle, GameEngine.Module<IShopModule>().Config.GetSoftCurrencyEntry(bundle.code));
}
