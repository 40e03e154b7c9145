using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>The starter pack's title and picture.</summary>
public sealed class ShopStarterPackDetailsPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();
}
