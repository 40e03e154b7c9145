/*
 * Picks the prompt's form by the type of ControllerInfo and gives the view a copy whose callbacks
 * also close the prompt.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Popups;

/// <summary>Puts a caller's short message or question before the player, and closes it once it is answered.</summary>
public sealed class PopupPromptController : ScreenController<PopupPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        switch (ControllerInfo)
        {
            case NoButtonPopupPromptControllerInfo info:
                Screen.SetNoButtonPopupData(info);
                break;
            case SingleButtonPopupPromptControllerInfo info:
                Screen.SetSingleButtonPopupData(info with { ConfirmClickCallback = ThenClose(info.ConfirmClickCallback) });
                break;
            case DualButtonPopupPromptControllerInfo info:
                Screen.SetDualButtonPopupData(info with
                {
                    ConfirmClickCallback = ThenClose(info.ConfirmClickCallback),
                    CancelClickCallback = ThenClose(info.CancelClickCallback),
                });
                break;
        }

        yield break;
    }

    /// <summary>
    /// Takes the same path as the close button, so it does nothing where the view has no close
    /// action: without buttons, or with AllowClose off.
    /// </summary>
    protected override void OnBack() => Screen.OnCloseButtonClick();

    private Action ThenClose(Action? action) => () =>
    {
        // A missing callback is skipped, yet the prompt still closes, so a button needs no action
        // to work.
        action?.Invoke();
        CloseSelf();
    };
}
