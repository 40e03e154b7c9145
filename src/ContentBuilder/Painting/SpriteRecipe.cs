using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting;

/// <summary>
/// A sprite and how to paint it. The size is that of the widget's box; the painter's origin is the box's corner.
/// </summary>
public sealed record SpriteRecipe(string Name, float Width, float Height, Action<Canvas, Box> Paint)
{
    /// <summary>Room around the box for shadows and ornaments.</summary>
    public float Margin { get; init; }

    /// <summary>Border, margin included, that keeps its size when the sprite is stretched.</summary>
    public float Cut { get; init; }

    /// <summary>Pixels painted for one reference pixel.</summary>
    public float Scale { get; init; } = 2;
}
