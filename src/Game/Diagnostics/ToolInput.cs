/*
 * Decides for each input event whether everybody may have it, only the interface, or nobody.
 * Pointer events go by the ToolWindow under the pointer, keys by the front window and the focus. A
 * press is remembered, so that its release takes the same route.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics;

/// <summary>Keeps what is meant for a <see cref="ToolWindow"/> from the game, parts of which answer to any click or key.</summary>
internal sealed class ToolInput(Platform platform)
{
    /// <summary>
    /// Buttons whose press went to a window. Their release stays from the game even when the
    /// pointer has left the window, while a press begun outside is released to everybody.
    /// </summary>
    private readonly HashSet<PointerButton> pressedInWindow = [];

    public InputRoute Route(InputEvent input) => input switch
    {
        KeyPressed pressed => Route(pressed),
        PointerPressed pressed when IsOverWindow(pressed.Position) => Press(pressed.Button),
        PointerReleased released when pressedInWindow.Remove(released.Button) => InputRoute.InterfaceOnly,
        WheelTurned when IsOverWindow(platform.Input.PointerPosition) => InputRoute.InterfaceOnly,
        _ => InputRoute.Everybody,
    };

    private InputRoute Route(KeyPressed pressed)
    {
        if (ToolWindow.Front is not { } front || pressed.Key is >= Key.F1 and <= Key.F12)
        {
            return InputRoute.Everybody;
        }

        var focused = platform.Interface.Focus.Selected;
        var control = focused?.GetInParents<ToolWindow>() is null ? null : focused.Get<Control>();
        // Comes before the test for Escape, which must reach the field or the open list here
        // instead of dismissing the window.
        if (control is InputField or DropDown { IsOpen: true })
        {
            return InputRoute.InterfaceOnly;
        }

        if (pressed.Key == Key.Escape)
        {
            front.Dismiss();
            return InputRoute.Nobody;
        }

        return control is not null && pressed.Key is Key.Enter or Key.Tab or Key.Left or Key.Right or Key.Up or Key.Down
            ? InputRoute.InterfaceOnly
            : InputRoute.Everybody;
    }

    private InputRoute Press(PointerButton button)
    {
        pressedInWindow.Add(button);
        return InputRoute.InterfaceOnly;
    }

    private bool IsOverWindow(Vector2 position) => platform.Interface.Pointer.FindGraphic(position)?.Object.GetInParents<ToolWindow>() is not null;
}
