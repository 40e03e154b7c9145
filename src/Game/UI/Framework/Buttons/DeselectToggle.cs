using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>Switches a toggle off when the player presses outside this rectangle, or presses inside and drags away.</summary>
public sealed class DeselectToggle : InterfaceComponent, IUpdated
{
    private Vector2 pressPosition;

    public required UToggleButton Toggle { get; set; }

    /// <summary>In pixels of the viewport.</summary>
    public float DragDelta { get; set; } = 50;

    public void Update()
    {
        var input = Platform.Input;
        var isPressed = input.IsPressed(PointerButton.Left);
        if (isPressed)
        {
            pressPosition = input.PointerPosition;
        }

        // A quick click is pressed and let go within one frame.
        if (Toggle.ToggledOn
            && (isPressed || input.IsHeld(PointerButton.Left))
            && (!Area.Contains(input.PointerPosition) || Vector2.Distance(input.PointerPosition, pressPosition) > DragDelta))
        {
            Toggle.SetToggleValue(false, forceState: true);
        }
    }
}
