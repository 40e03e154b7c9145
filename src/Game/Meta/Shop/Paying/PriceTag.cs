using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;

namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>A price on its dark tag, on which red can be read: <c>screens/shop/PriceTag</c>.</summary>
public sealed class PriceTag : Component
{
    public required TextureItem CurrencyImage { get; set; }

    public required Text CostTxt { get; set; }

    public void Show(Price price)
    {
        CurrencyImage.UpdateTextureIfValid(price.CurrencyTextureId);
        price.ShowIn(CostTxt);
    }
}
