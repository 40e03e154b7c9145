/*
 * Fills a gold pack's slot from its bundle and its configuration entry, which may be missing. The
 * bundle alone gives the count, the rebate and the price.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A gold pack on its shelf, <c>screens/shop/CoinSlot</c>, or large in its prompt.</summary>
public sealed class ShopScreenCoinSlot : ShopSlot<ShopScreenCoinSlotVisualData>
{
    public required Text TitleTxt { get; set; }

    public required Text CountTxt { get; set; }

    public required TextureItem CoinsImage { get; set; }

    public required SceneObject OfferSupportObject { get; set; }

    public required Text OfferTxt { get; set; }

    public override void Show(ShopScreenCoinSlotVisualData data)
    {
        TitleTxt.Compose(texts => data.Entry is { } entry ? texts[entry.NameLocId] : "");
        // Count is the sum over the bundle's items: 500 and 100 give "x 600".
        CountTxt.Write($"x {data.Count:n0}");
        // Invalid is passed on, not skipped, as a refilled slot may still hold another pack's
        // sprite.
        CoinsImage.UpdateTexture(data.Entry?.TextureId ?? TextureId.Invalid);
        OfferSupportObject.SetActive(data.Bundle.promo);
        OfferTxt.ShowRebate(data.Bundle);
        PriceTag.Show(Price.Of(data.Bundle));
    }
}
