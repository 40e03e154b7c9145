/*
 * Plain geometry for painters: edges and centres are worked out from the stored corner and size.
 */
namespace Fennow.ContentBuilder.Drawing;

/// <summary>A rectangle in reference pixels, y pointing down.</summary>
public readonly record struct Box(float Left, float Top, float Width, float Height)
{
    public float Right => Left + Width;
    public float Bottom => Top + Height;
    public float CentreX => Left + Width / 2;
    public float CentreY => Top + Height / 2;

    /// <summary>
    /// Nothing stops at zero: insetting by more than half a side makes that size negative.
    /// </summary>
    public Box Inset(float by) => new(Left + by, Top + by, Width - 2 * by, Height - 2 * by);
}
