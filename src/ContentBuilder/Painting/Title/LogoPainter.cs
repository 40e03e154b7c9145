using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Title;

/// <summary>The game's name in brass below its sign: a medal that is sun on one side and moon on the other.</summary>
internal static class LogoPainter
{
    private const float MedalRadius = 112;

    public static SpriteRecipe Recipe(string fontFile) => new("logo", 940, 540, (canvas, box) =>
    {
        canvas.Moved(box.CentreX, 200, 1, () => PaintSign(canvas));
        var name = Shape.Lettering(fontFile, "Fennow", 184);
        canvas.Moved(box.CentreX - name.Bounds.CentreX, 470, 1, () => PaintName(canvas, name));
    })
    { Scale = 1 };

    /// <summary>The sign alone, as large as fits.</summary>
    public static void PaintEmblem(Canvas canvas, float side) => canvas.Moved(side / 2, side / 2, side / 400, () => PaintSign(canvas));

    private static void PaintSign(Canvas canvas)
    {
        var (day, night) = (Shape.Rectangle(new Box(-200, -200, 200, 400)), Shape.Rectangle(new Box(0, -200, 200, 400)));
        var (rays, shortRays) = (Shape.Star(0, 0, 8, 186, 84), Shape.Star(0, 0, 16, 150, 104));
        canvas.Shadow(rays, Palette.Shade.At(0.6f), 8, 16);
        canvas.Silhouette(shortRays, Palette.Ink, 12);
        canvas.Inside(day, () => canvas.Fill(shortRays, Fill.Down(-150, 150, "#FFB45E", "#C46A1E")));
        canvas.Inside(night, () => canvas.Fill(shortRays, Fill.Down(-150, 150, "#A9A0EC", "#4A3F9A")));
        canvas.Silhouette(rays, Palette.Ink, 12);
        canvas.Inside(day, () => canvas.Fill(rays, Fill.Down(-186, 186, "#FFF0B0", "#F2A93A")));
        canvas.Inside(night, () => canvas.Fill(rays, Fill.Down(-186, 186, "#FFFFFF", "#A9A0EC")));

        canvas.Fill(Shape.Circle(0, 0, MedalRadius + 6), Palette.Ink);
        canvas.Fill(Shape.Circle(0, 0, MedalRadius), Fill.Down(-MedalRadius, MedalRadius, Palette.Brass));
        canvas.Fill(Shape.Circle(0, 0, MedalRadius - 13), Palette.Ink);
        canvas.Inside(Shape.Circle(0, 0, MedalRadius - 18), () =>
        {
            canvas.Fill(day, Fill.Around(0, 0, 96, (0, "#FFFBE6"), (0.5f, "#FFD65A"), (1, "#F08A2A")));
            canvas.Fill(night, Fill.Around(0, 0, 96, (0, "#46347C"), (1, "#1D1440")));
            canvas.Inside(night, () => canvas.Fill(Shape.Parse("M0 -94A94 94 0 0 1 0 94A52 94 0 0 0 0 -94Z"), Fill.Down(-94, 94, "#FFFFFF", "#B9B4F2")));
            canvas.Fill(Shape.Star(24, -6, 4, 22, 6), "#FFF4DC");
            canvas.Line(Shape.Line((0, -100), (0, 100)), Palette.Ink, 5);
        });
    }

    private static void PaintName(Canvas canvas, Shape name)
    {
        var bounds = name.Bounds;
        canvas.Shadow(name, Palette.Shade, 22, 30);
        canvas.Moved(0, 12, 1, () => canvas.Silhouette(name, Palette.Ink, 26));
        canvas.Silhouette(name, Palette.Ink, 26);
        canvas.Moved(0, 8, 1, () => canvas.Silhouette(name, "#7B4A20", 6));
        canvas.Silhouette(name, "#B97A34", 6);
        canvas.Fill(name, Palette.White);
        canvas.Inside(name, () => canvas.Moved(0, 3, 1, () =>
            canvas.Fill(name, Fill.Down(bounds.Top, bounds.Bottom, (0, "#FFFBE6"), (0.45f, "#FFE08A"), (0.62f, "#F2A93A"), (1, "#FFD065")))));
    }
}
