using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The gold pill with an ink number: something waits here.</summary>
internal static class BadgePainter
{
    public static SpriteRecipe Recipe => new("badge", 60, 52, Paint) { Cut = 27, Margin = 1 };

    private static void Paint(Canvas canvas, Box box)
    {
        canvas.Fill(Shape.Rounded(box, 26), Palette.Ink);
        canvas.Fill(Shape.Rounded(box.Inset(5), 21), Fill.Down(box.Top + 5, box.Bottom - 5, "#FFE9A6", "#F0A435"));
    }
}
