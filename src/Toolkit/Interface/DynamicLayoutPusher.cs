using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Interface;

public enum EDynamicLayoutType
{
    Vertical,
    Horizontal,
}

/// <summary>Switches the room that an element takes in its layout between two sizes.</summary>
public sealed class DynamicLayoutPusher : Component
{
    public required LayoutElement LayoutElement { get; set; }

    public int SpacingOn { get; set; }

    public int SpacingOff { get; set; }

    public EDynamicLayoutType LayoutType { get; set; }

    public void Toggle(bool toggle)
    {
        var size = toggle ? SpacingOn : SpacingOff;
        if (LayoutType == EDynamicLayoutType.Vertical)
        {
            LayoutElement.PreferredHeight = size;
        }
        else
        {
            LayoutElement.PreferredWidth = size;
        }
    }
}
