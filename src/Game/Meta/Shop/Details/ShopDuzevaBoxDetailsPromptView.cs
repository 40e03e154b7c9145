using Fennow.Engine.Objects;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>A chest, what it can hold, and the button that buys it.</summary>
public sealed class ShopDuzevaBoxDetailsPromptView : ScreenView
{
    public event Action? BuyButtonClicked;

    public required ChestDetails Details { get; set; }

    public required SceneObject PurchaseButtonView { get; set; }

    public required SceneObject ShardsPurse { get; set; }

    public required PriceTag PriceTag { get; set; }

    /// <param name="price">None for a chest that is not for sale.</param>
    public void SetChestData(ChestPreviewVisualData data, Price? price)
    {
        Details.Show(data);
        PurchaseButtonView.SetActive(price is not null);
        ShardsPurse.SetActive(price is not null);
        if (price is not null)
        {
            PriceTag.Show(price.Value);
        }
    }

    public void OnBuyButtonClick() => BuyButtonClicked?.Invoke();
}
