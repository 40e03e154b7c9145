/*
 * Holds the text its controller polls each frame; Close only raises an event, and the controller
 * does the closing.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>One field, ready to be written in.</summary>
public sealed class KeyboardInputPreviewPromptView : ScreenView
{
    public event Action? OnClose;

    public required TextInputField InputField { get; set; }

    public string GetInputText() => InputField.Value;

    public void Close() => OnClose?.Invoke();

    public override void OnRevealed() => InputField.Activate();

    protected override IEnumerator Initialize_Internal()
    {
        InputField.Selected += _ => InputField.HideError();
        // Runs after the controller's first reading, so text already in the field would be
        // reported as a change to empty.
        InputField.Value = "";
        yield return null;
    }
}
