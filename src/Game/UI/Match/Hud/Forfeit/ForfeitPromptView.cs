using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Match.Hud.Forfeit;

/// <summary>Asks whether the player really means to give up.</summary>
public sealed class ForfeitPromptView : ScreenView
{
    public event Action? ForfeitButtonClicked;

    public event Action? CancelButtonClicked;

    public void OnForfeitButtonClick() => ForfeitButtonClicked?.Invoke();

    public void OnCancelButtonClick() => CancelButtonClicked?.Invoke();
}
