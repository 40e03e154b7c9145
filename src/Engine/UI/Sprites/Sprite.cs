using System.Numerics;

namespace Fennow.Engine.UI.Sprites;

/// <summary>
/// One sprite of an atlas. X, Y, Width and Height are its pixels there; all other measures are reference pixels of the
/// screen, so that widgets can be measured without the sprite.
/// </summary>
public sealed record Sprite(string Name, string Atlas, int X, int Y, int Width, int Height)
{
    /// <summary>Pixels of the atlas for one reference pixel.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Room around the widget's box that shadows and ornaments take; it is drawn outside the box.</summary>
    public float Margin { get; init; }

    /// <summary>Width of the border that keeps its size when the sprite is stretched, margin included. 0: not sliced.</summary>
    public float Cut { get; init; }

    public bool IsSliced => Cut > 0;

    /// <summary>The box of a widget that shows the sprite in its own size.</summary>
    public Vector2 Size => new(Width / Scale - 2 * Margin, Height / Scale - 2 * Margin);
}
