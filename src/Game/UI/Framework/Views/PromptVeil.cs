using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>
/// Around a prompt: a click on it presses the close button, if there is one. A prompt with an input field stays, so that no
/// words are lost, and so does one that the first press of a double click has opened.
/// </summary>
public sealed class PromptVeil : Component, IPointerClick
{
    public required Button ClosedBy { get; set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!pointer.IsDoubleClick && ClosedBy.IsRunning && Object.Parent?.GetInChildren<InputField>() is null)
        {
            Platform.Interface.Pointer.Click(ClosedBy.Object);
        }
    }
}
