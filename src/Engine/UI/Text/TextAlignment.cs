namespace Fennow.Engine.UI;

/// <summary>Where a text stands in its box.</summary>
public enum TextAlignment
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}
