using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Icons;

/// <summary>An icon in a gradient, with an ink outline and an ink copy below it.</summary>
public static class IconPainter
{
    /// <summary>Side of the square, in the icon's own units, that holds outline and lowered copy as well.</summary>
    private const float Room = 572;
    private const float Drop = 16;
    private const float Side = 64;

    public static SpriteRecipe Recipe(string name, Shape icon, HexColor top, HexColor bottom) =>
        new(name, Side, Side, (canvas, box) => Paint(canvas, box, icon, top, bottom));

    /// <summary>Paints the icon into a square; the outline's width is in the icon's own units.</summary>
    public static void Paint(Canvas canvas, Box box, Shape icon, HexColor top, HexColor bottom, float outline = 30)
    {
        var scale = box.Width / Room;
        canvas.Moved(box.Left + (Room - IconSet.Size) / 2 * scale, box.Top + 24 * scale, scale, () =>
        {
            canvas.Moved(0, Drop, 1, () => canvas.Silhouette(icon, Palette.Ink, outline));
            canvas.Silhouette(icon, Palette.Ink, outline);
            canvas.Fill(icon, Across(icon, top, bottom));
        });
    }

    /// <summary>The gradient reaches from the icon's own top to its own foot, however much room it leaves free.</summary>
    public static Fill Across(Shape icon, HexColor top, HexColor bottom)
    {
        var bounds = icon.Bounds;
        return Fill.Down(bounds.Top, bounds.Bottom, top, bottom);
    }
}
