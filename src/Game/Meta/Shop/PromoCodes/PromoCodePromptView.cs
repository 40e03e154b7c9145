/*
 * Turns the presses on its two buttons into events for the controller, and gives it the field's
 * text.
 */
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Shop.PromoCodes;

/// <summary>A field for a code, and the button that sends it.</summary>
public sealed class PromoCodePromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public event Action? ConfirmButtonClicked;

    public required TextInputField InputField { get; set; }

    public string PromoCode => InputField.Value;

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();

    public void OnConfirmButtonClick() => ConfirmButtonClicked?.Invoke();

    /// <summary>
    /// Takes back the error that the controller shows after a rejected code.
    /// </summary>
    public void OnInputTouched() => InputField.HideError();
}
