using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>Around a prompt: a click on it presses the close button, if there is one. A prompt with an input field stays, so that no words are lost.</summary>
public sealed class PromptVeil : Component, IPointerClick
{
    public required Button ClosedBy { get; set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (ClosedBy.IsRunning && Object.Parent?.GetInChildren<InputField>() is null)
        {
            Platform.Interface.Pointer.Click(ClosedBy.Object);
        }
    }
}
