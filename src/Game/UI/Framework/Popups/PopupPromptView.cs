/*
 * Fills one layout for three kinds of prompt. A Set method stores the callbacks and sounds and
 * then calls Show, which settles the close action, the visible buttons, the texts and the icon.
 * Clicks only run the stored callbacks, so closing the prompt is left to them.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Popups;

/// <summary>A title, a message and up to two buttons.</summary>
public sealed class PopupPromptView : ScreenView
{
    private Action? confirm;
    private Action? cancel;
    /// <summary>
    /// Equals confirm with one button and cancel with two; null when nothing may close the prompt.
    /// </summary>
    private Action? close;

    /// <summary>The disc that holds the icon, and the room that it takes above the title.</summary>
    public SceneObject? IconHolder { get; set; }

    public TextureItem? Icon { get; set; }

    public Text? TitleTxt { get; set; }

    public Text? MessageTxt { get; set; }

    public SceneObject? SingleButtonObject { get; set; }

    public SceneObject? DualButtonsObject { get; set; }

    public required UButton CloseButton { get; set; }

    public UButton? SingleConfirmButton { get; set; }

    public UButton? DualConfirmButton { get; set; }

    public UButton? DualCancelButton { get; set; }

    public void SetNoButtonPopupData(NoButtonPopupPromptControllerInfo info) => Show(info, onClose: null);

    public void SetSingleButtonPopupData(SingleButtonPopupPromptControllerInfo info)
    {
        confirm = info.ConfirmClickCallback;
        OverrideSound(SingleConfirmButton, info.OverrideConfirmSound);
        // Reads the field, so it has to be set before this call.
        Show(info, onClose: confirm);
    }

    public void SetDualButtonPopupData(DualButtonPopupPromptControllerInfo info)
    {
        (confirm, cancel) = (info.ConfirmClickCallback, info.CancelClickCallback);
        OverrideSound(DualConfirmButton, info.OverrideConfirmSound);
        OverrideSound(DualCancelButton, info.OverrideCancelSound);
        Show(info, onClose: cancel);
    }

    public void OnSingleButtonClick() => confirm?.Invoke();

    public void OnDualConfirmButtonClick() => confirm?.Invoke();

    public void OnDualCancelButtonClick() => cancel?.Invoke();

    public void OnCloseButtonClick() => close?.Invoke();

    private static void OverrideSound(UButton? button, SoundId sound)
    {
        // An invalid sound, the default, leaves the button's own sound in place.
        if (sound.IsValid)
        {
            button?.Get<ButtonSfx>()?.ClickSound = sound;
        }
    }

    private void Show(PopupPromptControllerInfo info, Action? onClose)
    {
        // Dropped together with the button, because the back key also arrives through
        // OnCloseButtonClick and must not get round AllowClose.
        close = info.AllowClose ? onClose : null;
        CloseButton.Object.SetActive(info.AllowClose);
        // At most one of the two groups is on; a prompt without buttons turns both off.
        SingleButtonObject?.SetActive(info is SingleButtonPopupPromptControllerInfo);
        DualButtonsObject?.SetActive(info is DualButtonPopupPromptControllerInfo);
        TitleTxt?.ShowUnlessEmpty(info.Title);
        MessageTxt?.ShowUnlessEmpty(info.Message);
        SingleConfirmButton?.Label?.Compose(info.Confirm);
        DualConfirmButton?.Label?.Compose(info.Confirm);
        DualCancelButton?.Label?.Compose(info.Cancel);

        // An Id of 0 means no icon even if it counts as valid. The holder is then turned off and
        // gives its room back.
        var hasIcon = info.IconId is { IsValid: true, Id: not 0 };
        IconHolder?.SetActive(hasIcon);
        if (hasIcon)
        {
            Icon?.UpdateTexture(info.IconId);
        }
    }
}
