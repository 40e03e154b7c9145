using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Icons;

/// <summary>Gold and shards. Their few large shapes are still clear in a line of text, where the icons of the set blur.</summary>
internal static class CurrencyPainter
{
    private const float Contour = 12;

    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        new("currencies/SoftCurrency", 64, 64, static (canvas, _) => canvas.Moved(32, 32, 0.32f, () => PaintCoin(canvas))),
        new("currencies/HardCurrency", 64, 64, static (canvas, _) => canvas.Moved(32, 32, 0.32f, () => PaintShards(canvas))),
    ];

    /// <summary>Around the origin, with a radius of 88.</summary>
    public static void PaintCoin(Canvas canvas)
    {
        var face = Shape.Circle(0, 0, 88);
        canvas.Silhouette(face, Palette.Ink, Contour);
        canvas.Fill(face, Fill.Down(-88, 88, "#FFF6C8", "#FFC94D", "#D9861F"));
        canvas.Fill(Shape.Circle(0, 0, 68), Fill.Down(-68, 68, "#D9861F", "#FFC94D", "#FFE08A"));
        var crown = Shape.Polygon((-38, 32), (-48, -24), (-21, -2), (0, -40), (21, -2), (48, -24), (38, 32));
        canvas.Silhouette(crown, "#9A5414", 10);
        canvas.Fill(crown, Fill.Down(-40, 32, Palette.White, "#FFE9A6"));
    }

    public static void PaintCrystal(Canvas canvas, (float X, float Y) foot, (float X, float Y) tip, float halfWidth)
    {
        var (x, y) = (tip.X - foot.X, tip.Y - foot.Y);
        var sideways = halfWidth / MathF.Sqrt(x * x + y * y);
        (float, float) At(float along, float across) => (foot.X + x * along - y * sideways * across, foot.Y + y * along + x * sideways * across);

        canvas.Silhouette(Shape.Polygon(foot, At(0.08f, -0.6f), At(0.72f, -1), tip, At(0.72f, 1), At(0.08f, 0.6f)), Palette.Ink, Contour);
        canvas.Fill(Shape.Polygon(foot, At(0.08f, -0.6f), At(0.72f, -1), At(0.68f, -0.35f)), Fill.Down(tip.Y, foot.Y, "#F2EEFF", "#9C86FF"));
        canvas.Fill(Shape.Polygon(foot, At(0.68f, -0.35f), At(0.68f, 0.4f)), Fill.Down(tip.Y, foot.Y, "#CFC2FF", "#7A5CF0"));
        canvas.Fill(Shape.Polygon(foot, At(0.68f, 0.4f), At(0.72f, 1), At(0.08f, 0.6f)), Fill.Down(tip.Y, foot.Y, "#8468F0", "#4A2EB8"));
        canvas.Fill(Shape.Polygon(tip, At(0.72f, -1), At(0.68f, -0.35f)), Palette.White);
        canvas.Fill(Shape.Polygon(tip, At(0.68f, -0.35f), At(0.68f, 0.4f)), "#E6DEFF");
        canvas.Fill(Shape.Polygon(tip, At(0.68f, 0.4f), At(0.72f, 1)), "#A892FF");
    }

    private static void PaintShards(Canvas canvas)
    {
        PaintCrystal(canvas, (-14, 84), (-76, -30), 26);
        PaintCrystal(canvas, (14, 84), (76, -18), 26);
        PaintCrystal(canvas, (0, 90), (0, -92), 38);
    }
}
