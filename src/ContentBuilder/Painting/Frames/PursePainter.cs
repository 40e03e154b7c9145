using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The groove in which a balance stands, and the small round button that adds to it.</summary>
internal static class PursePainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        new("purse", 86, 62, PaintPurse) { Cut = 33, Margin = 2 },
        new("plus", 64, 64, PaintPlus) { Margin = 1 },
    ];

    private static void PaintPurse(Canvas canvas, Box box)
    {
        // The light line keeps its shape against a night sky.
        canvas.Fill(Shape.Rounded(box.Inset(-2), 33), ((HexColor)"#D6C4FF").At(0.2f));
        canvas.Fill(Shape.Rounded(box, 31), Palette.Ink);
        canvas.Fill(Shape.Rounded(box.Inset(4), 27), Fill.Down(box.Top, box.Bottom, "#0D0720", "#2B1E52"));
    }

    private static void PaintPlus(Canvas canvas, Box box)
    {
        var (x, y) = (box.CentreX, box.CentreY);
        canvas.Fill(Shape.Circle(x, y, 32), Palette.Ink);
        canvas.Fill(Shape.Circle(x, y, 28), Fill.Down(box.Top, box.Bottom, Palette.Brass));
        canvas.Fill(Shape.Circle(x, y, 24), Palette.Ink);
        canvas.Fill(Shape.Circle(x, y, 22), Fill.Down(box.Top + 10, box.Bottom - 10, "#2FBBA3", "#0C6A5D"));
        canvas.Fill(Shape.Rounded(new Box(x - 14, y - 4.5f, 28, 9), 3), "#FFF4DC");
        canvas.Fill(Shape.Rounded(new Box(x - 4.5f, y - 14, 9, 28), 3), "#FFF4DC");
    }
}
