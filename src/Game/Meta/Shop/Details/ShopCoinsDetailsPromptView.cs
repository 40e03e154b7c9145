using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>A gold pack, large, and the button that buys it.</summary>
public sealed class ShopCoinsDetailsPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public required ShopScreenCoinSlot Pack { get; set; }

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();
}
