using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>Tabs: the flat one in a row of tabs, and the jade tongue that marks the chosen one of the navigation.</summary>
internal static class TabPainter
{
    public static SpriteRecipe Tab => new("tab", 122, 102, PaintTab) { Cut = 36, Margin = 4 };

    public static SpriteRecipe Tongue => new("tongue", 120, 160, PaintTongue) { Cut = 48, Margin = 4 };

    private static void PaintTab(Canvas canvas, Box box)
    {
        canvas.Fill(Shape.Rounded(box, 22), Palette.Ink.At(0.85f));
        canvas.Fill(Shape.Rounded(box.Inset(4), 18), Fill.Down(box.Top, box.Bottom + 4, "#4A3880", "#2F2259"));
    }

    private static void PaintTongue(Canvas canvas, Box box)
    {
        // Its foot lies below the screen's edge, so only the upper corners are round.
        var tall = box with { Height = box.Height + 60 };
        canvas.Fill(Shape.Rounded(tall, 34), Palette.Ink);
        canvas.Fill(Shape.Rounded(tall.Inset(5), 29), "#F0C064");
        canvas.Fill(Shape.Rounded(tall.Inset(10), 24), Palette.Ink);
        canvas.Fill(Shape.Rounded(tall.Inset(13), 21), Fill.Down(box.Top, box.Bottom, "#23A08C", "#0C5F55"));
    }
}
