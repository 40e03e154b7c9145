namespace Fennow.Engine.UI;

public enum Axis
{
    Horizontal,
    Vertical,
}

/// <summary>What an element asks of a layout along one axis. Flexible is its share of the room that is left over.</summary>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible = 0);
