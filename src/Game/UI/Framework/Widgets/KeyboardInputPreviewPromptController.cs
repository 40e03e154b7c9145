using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Widgets;

/// <param name="OnMessageUpdate">Gets each new text, and the last one again when the prompt closes.</param>
public sealed record KeyboardInputPreviewPromptControllerInfo(Action<string> OnMessageUpdate) : IScreenControllerInfo;

/// <summary>Lets the player write a line in a prompt, and tells the caller what stands there.</summary>
public sealed class KeyboardInputPreviewPromptController : ScreenController<KeyboardInputPreviewPromptView>
{
    private string currentText = "";
    private bool isClosing;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.OnClose += Close;
        currentText = Screen.GetInputText();
        yield break;
    }

    protected override void Update_Internal()
    {
        if (!isClosing && Screen.GetInputText() != currentText)
        {
            Report();
        }
    }

    private void Close()
    {
        // The enter key also comes while the prompt is on its way in or out, when it cannot be closed.
        if (!UIModule.IsTransitioning(ScreenType))
        {
            isClosing = true;
            Report();
            CloseSelf();
        }
    }

    private void Report()
    {
        currentText = Screen.GetInputText();
        Info<KeyboardInputPreviewPromptControllerInfo>().OnMessageUpdate(currentText);
    }
}
