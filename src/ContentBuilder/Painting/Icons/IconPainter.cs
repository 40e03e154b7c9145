using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Icons;

/// <summary>An icon in a gradient, with an ink outline and an ink copy below it.</summary>
public static class IconPainter
{
    /// <summary>Side of the square, in the icon's own units, that holds outline and lowered copy as well.</summary>
    private const float Room = 572;
    private const float Outline = 30;
    private const float Drop = 16;
    private const float Side = 64;

    public static Picture Picture(string name, Shape icon, Tone top, Tone bottom) =>
        new(name, Side, Side, (canvas, _) => Paint(canvas, icon, top, bottom));

    private static void Paint(Canvas canvas, Shape icon, Tone top, Tone bottom)
    {
        var bounds = icon.Bounds;
        var scale = Side / Room;
        canvas.Moved((Room - IconSet.Size) / 2 * scale, 24 * scale, scale, () =>
        {
            canvas.Moved(0, Drop, 1, () => PaintInk(canvas, icon));
            PaintInk(canvas, icon);
            canvas.Fill(icon, Fill.Down(bounds.Top, bounds.Bottom, top, bottom));
        });
    }

    private static void PaintInk(Canvas canvas, Shape icon)
    {
        canvas.Fill(icon, Palette.Ink);
        canvas.Line(icon, Palette.Ink, Outline);
    }
}
