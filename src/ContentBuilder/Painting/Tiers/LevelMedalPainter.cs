using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Tiers;

/// <summary>The top bar's level disc, large and set into a star, for the announcement of a new level.</summary>
internal static class LevelMedalPainter
{
    public static SpriteRecipe Recipe => new("level-medal", 600, 600, Paint) { Scale = 1.1f };

    private static void Paint(Canvas canvas, Box box) => canvas.Moved(box.CentreX, box.CentreY, 1, () =>
    {
        canvas.Turned(15, () => PaintStar(canvas, radius: 256, Palette.Brass[2], Palette.Brass[3]));
        PaintStar(canvas, radius: 284, Palette.Brass[0], Palette.Brass[1], Palette.Brass[2]);
        canvas.Shadow(Shape.Circle(0, 0, 206), Palette.Shade.At(0.6f), drop: 8, blur: 12);
        canvas.Fill(Shape.Circle(0, 0, 206), Palette.Ink);
        canvas.Fill(Shape.Circle(0, 0, 197), Fill.Down(-197, 197, Palette.Brass));
        canvas.Fill(Shape.Circle(0, 0, 172), Palette.Ink);
        canvas.Fill(Shape.Circle(0, 0, 164), Fill.Lit(0, -60, 0, 0, 164, (0, "#7A5FCB"), (1, "#271B4A")));
    });

    private static void PaintStar(Canvas canvas, float radius, params ReadOnlySpan<HexColor> metal)
    {
        var star = Shape.Star(0, 0, tips: 12, outerRadius: radius, innerRadius: 200);
        canvas.Silhouette(star, Palette.Ink, 18);
        canvas.Fill(star, Fill.Down(-radius, radius, metal));
    }
}
