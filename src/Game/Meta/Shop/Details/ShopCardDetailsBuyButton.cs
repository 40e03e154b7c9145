using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>A button that buys so many copies of a card.</summary>
public sealed class ShopCardDetailsBuyButton : Component
{
    public required Text CountTxt { get; set; }

    public required PriceTag PriceTag { get; set; }

    public void SetButtonInfo(Price price, int count)
    {
        CountTxt.SetTerm("Screens/ShopScreen/txtBuy", ("number", count));
        PriceTag.Show(price);
    }
}
