using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>White shapes that widgets colour themselves: areas, soft edges, glows. And the keyboard's ring.</summary>
internal static class PlainPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        new("round", 64, 64, (canvas, box) => canvas.Fill(Shape.Rounded(box, 24), Palette.White)) { Cut = 27, Margin = 1 },
        new("circle", 160, 160, (canvas, box) => canvas.Fill(Shape.Circle(80, 80, 80), Palette.White)) { Margin = 1 },
        new("outline", 64, 64, (canvas, box) => canvas.Line(Shape.Rounded(box.Inset(2), 22), Palette.White, 4)) { Cut = 27, Margin = 1 },
        new("focus", 72, 72, PaintFocus) { Cut = 32, Margin = 1 },
    ];

    /// <summary>What is stretched far. In an atlas of their own, these do not ask for large copies of all frames.</summary>
    public static IEnumerable<SpriteRecipe> SoftRecipes =>
    [
        new("white", 8, 8, (canvas, box) => canvas.Fill(Shape.Rectangle(box.Inset(-4)), Palette.White)) { Margin = 4, Scale = 1 },
        new("fade", 8, 128, PaintFade) { Scale = 1 },
        new("glow", 128, 128, PaintGlow) { Scale = 1 },
        new("shadow", 96, 96, PaintShadow) { Cut = 47, Scale = 1 },
    ];

    /// <summary>Ivory between two edges of ink, which shows on any ground.</summary>
    private static void PaintFocus(Canvas canvas, Box box)
    {
        var ring = Shape.Rounded(box.Inset(7), 24);
        canvas.Line(ring, Palette.Ink, 14);
        canvas.Line(ring, "#FFF4DC", 7);
    }

    /// <summary>Full at the foot, nothing at the top.</summary>
    private static void PaintFade(Canvas canvas, Box box) =>
        canvas.Fill(Shape.Rectangle(box), Fill.Down(box.Top, box.Bottom, Palette.White.At(0), Palette.White));

    private static void PaintGlow(Canvas canvas, Box box) =>
        canvas.Fill(Shape.Rectangle(box), Fill.Around(box.CentreX, box.CentreY, box.Width / 2,
            (0, Palette.White), (0.25f, Palette.White.At(0.72f)), (0.5f, Palette.White.At(0.34f)), (0.75f, Palette.White.At(0.09f)), (1, Palette.White.At(0))));

    private static void PaintShadow(Canvas canvas, Box box) =>
        canvas.Shadow(Shape.Rounded(box.Inset(20), 26), Palette.White, drop: 0, blur: 18);
}
