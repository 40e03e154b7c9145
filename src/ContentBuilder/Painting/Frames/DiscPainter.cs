/*
 * Paints two round frames of equal size, the second by drawing over the first. The circles are
 * stacked from large to small, so each leaves only a ring of the one before; their order matters.
 */
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The round frame: "disc" shows something, "knob" with its jade rim can be pressed.</summary>
internal static class DiscPainter
{
    public static SpriteRecipe Disc => new("disc", 136, 136, Paint) { Margin = 12 };

    public static SpriteRecipe Knob => new("knob", 136, 136, PaintKnob) { Margin = 12 };

    private static void Paint(Canvas canvas, Box box)
    {
        var (x, y, radius) = (box.CentreX, box.CentreY, box.Width / 2);
        canvas.Shadow(Shape.Circle(x, y, radius), Palette.Shade.At(0.6f), drop: 5, blur: 9);
        canvas.Fill(Shape.Circle(x, y, radius), Palette.Ink);
        // With a radius of 68, brass shows from 64 down to 56, between ink rings 4 and 3 wide.
        canvas.Fill(Shape.Circle(x, y, radius - 4), Fill.Down(box.Top, box.Bottom, Palette.Brass));
        canvas.Fill(Shape.Circle(x, y, radius - 12), Palette.Ink);
        canvas.Fill(Shape.Circle(x, y, radius - 15), Fill.Lit(x, y - radius * 0.3f, x, y, radius, (0, "#5A459A"), (1, "#271B4A")));
    }

    private static void PaintKnob(Canvas canvas, Box box)
    {
        Paint(canvas, box);
        canvas.Line(Shape.Circle(box.CentreX, box.CentreY, box.Width / 2 - 8), Fill.Down(box.Top, box.Bottom, Palette.Jade), 8);
    }
}
