/*
 * Shows a message on an instantiated template and reports clicks as events. The Init overloads
 * with buttons first set the texts through the shortest one, then turn on their button group and
 * move the focus. A click does not close the popup: the subscriber has to call Close.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Popups;

/// <summary>A message with up to two buttons that needs no screen manager: the start-up and <see cref="InfoPopup"/> show it.</summary>
public sealed class PreInitPopup : Component
{
    /// <summary>Where its template lies among the built-in files.</summary>
    public const string PopupResource = "PreInit/PopupPrompt/PopupPrompt";

    public event Action? ConfirmClick;

    public event Action? CancelClick;

    public required Text TitleTxt { get; set; }

    public required Text MessageTxt { get; set; }

    public required SceneObject SingleButtonObject { get; set; }

    public required SceneObject DualButtonsObject { get; set; }

    public required Button SingleConfirmButton { get; set; }

    public required Button DualConfirmButton { get; set; }

    public required Button DualCancelButton { get; set; }

    /// <summary>
    /// Looked up at each use and may be null, in which case taking and giving back the focus are
    /// skipped.
    /// </summary>
    private PromptFocus? PromptFocus => Object.GetInChildren<PromptFocus>();

    public void Init(Wording title, Wording text)
    {
        TitleTxt.ShowUnlessEmpty(title);
        MessageTxt.ShowUnlessEmpty(text);
    }

    /// <summary>
    /// Turns its group on but does not turn the other off, so a popup should get one Init call.
    /// </summary>
    public void Init(Wording title, Wording text, Wording btnText)
    {
        Init(title, text);
        SingleButtonObject.SetActive(true);
        SingleConfirmButton.Label?.Compose(btnText);
        TakeFocus(SingleConfirmButton);
    }

    /// <param name="isConfirmSafe">Whether the focus starts there and not on the cancel button.</param>
    public void Init(Wording title, Wording text, Wording confirm, Wording cancel, bool isConfirmSafe = false)
    {
        Init(title, text);
        DualButtonsObject.SetActive(true);
        DualConfirmButton.Label?.Compose(confirm);
        DualCancelButton.Label?.Compose(cancel);
        // Without isConfirmSafe the focus starts on cancel, so a hasty press declines.
        TakeFocus(isConfirmSafe ? DualConfirmButton : DualCancelButton);
    }

    public void Close()
    {
        // Must precede Destroy, since the PromptFocus is found among this object's children.
        PromptFocus?.GiveBack();
        Object.Destroy();
    }

    public void OnDualConfirmButtonClick() => ConfirmClick?.Invoke();

    public void OnDualCancelButtonClick() => CancelClick?.Invoke();

    protected override void OnCreated() => Get<Animator>()?.SetTrigger("Intro");

    protected override void OnStart() => Object.GetInChildren<PromptSfx>()?.PlayIntro();

    private void TakeFocus(Button safeAnswer)
    {
        PromptFocus?.Take(safeAnswer);
        // Runs even when there is no PromptFocus to take the focus.
        Platform.Interface.Focus.Reveal();
    }
}
