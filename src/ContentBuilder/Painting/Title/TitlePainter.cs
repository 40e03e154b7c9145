using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Skies;

namespace Fennow.ContentBuilder.Painting.Title;

/// <summary>
/// The sprite that the game opens with: two heroes face each other on a board while the sun goes down behind them.
/// The sky above stays free for the logo, the dark below for the progress bar. A wide frame sees more of the land beside them.
/// </summary>
internal static class TitlePainter
{
    private const float SunX = 540;
    private const float SunY = 1130;
    private const int Columns = 7;
    private const int Rows = 5;

    public static SpriteRecipe Recipe => LandscapePainter.Recipe("title", 1920, scale: 0.75f, Paint);

    private static void Paint(Canvas canvas, Box box)
    {
        var random = new PainterRandom(11);
        var landscape = new LandscapePainter(canvas, random);
        canvas.Fill(Shape.Rectangle(box), Fill.Down(0, 1200, (0, "#0F1030"), (0.3f, "#251A58"), (0.55f, "#56307E"), (0.78f, "#B84E7A"), (1, "#FFA85C")));
        landscape.PaintStars(170, 720);
        PaintSun(canvas);
        PaintClouds(canvas);
        PaintLand(canvas, box, landscape);
        PaintBoard(canvas);
        PaintFireflies(canvas, random, 36, 0, 1080);
        PaintFireflies(canvas, random, 30, box.Left, 0);
        PaintFireflies(canvas, random, 30, 1080, box.Right);

        TitleFigure.Gnome.Paint(canvas, 446, 1368, 0.62f);
        TitleFigure.Doll.Paint(canvas, 636, 1372, 0.62f);
        TitleFigure.FireHero.Paint(canvas, 205, 1545, 1.28f);
        TitleFigure.FrostHero.Paint(canvas, 880, 1545, 1.28f);

        canvas.Fill(Shape.Rectangle(box), Fill.Down(1550, 1770, Palette.Ink.At(0), Palette.Ink));
    }

    private static void PaintSun(Canvas canvas)
    {
        HexColor light = "#FFD9A0";
        var beam = Fill.Around(SunX, SunY, 900, (0, light.At(0.3f)), (1, light.At(0)));
        for (var angle = -1.42f; angle < 1.5f; angle += 0.2728f)
        {
            canvas.Fill(Shape.Polygon((SunX, SunY), Towards(angle), Towards(angle + 0.11f)), beam);
        }

        canvas.Fill(Shape.Circle(SunX, SunY, 620), Fill.Around(SunX, SunY, 620, (0.3f, light.At(0.75f)), (0.55f, ((HexColor)"#FF9A5C").At(0.3f)), (1, ((HexColor)"#FF8A4A").At(0))));
        canvas.Fill(Shape.Circle(SunX, SunY, 215), Fill.Down(SunY - 215, SunY + 100, "#FFFBE6", "#FFD27A"));

        static (float, float) Towards(float angle) => (SunX + MathF.Sin(angle) * 1000, SunY - MathF.Cos(angle) * 1000);
    }

    private static void PaintClouds(Canvas canvas)
    {
        (float X, float Y, float Width)[] clouds =
        [
            (-60, 820, 360), (770, 770, 380), (640, 935, 250), (150, 965, 210),
            (-470, 930, 260), (-760, 740, 400), (-1120, 880, 300), (1290, 900, 280), (1560, 700, 420), (1930, 850, 290),
        ];
        foreach (var (x, y, width) in clouds)
        {
            var fill = Fill.Down(y - 40, y + 24, "#8A4486", "#FFB08A");
            canvas.Inside(Shape.Rectangle(new Box(x, y - 100, width, 122)), () =>
            {
                canvas.Fill(Shape.Ellipse(x + width / 2, y + 22, width / 2, 18), fill);
                canvas.Fill(Shape.Circle(x + width * 0.3f, y + 24, width * 0.11f), fill);
                canvas.Fill(Shape.Circle(x + width * 0.48f, y + 20, width * 0.16f), fill);
                canvas.Fill(Shape.Circle(x + width * 0.67f, y + 26, width * 0.12f), fill);
            });
        }
    }

    private static void PaintLand(Canvas canvas, Box box, LandscapePainter landscape)
    {
        var sides = new LandscapePainter(canvas, new PainterRandom(12));
        landscape.PaintHill(1140, 5.2f, 0.19f, Haze("#F09A70", "#9A4478"));
        landscape.PaintPines(1180, 30, 62, "#8A3F74");
        landscape.PaintHill(1215, 3, 0.17f, Haze("#B85A74", "#5D2F68"));
        landscape.PaintWood(1250, 9, 130, "#4A2760", left: 0, right: 330);
        landscape.PaintWood(1250, 9, 130, "#4A2760", left: 750, right: 1080);
        sides.PaintWood(1250, 34, 140, "#4A2760", left: box.Left, right: 0);
        sides.PaintWood(1250, 34, 140, "#4A2760", left: 1080, right: box.Right);
        canvas.Fill(Shape.Rectangle(box with { Top = 1262 }), Fill.Down(1262, 1600, "#4A2760", "#24163F"));
        landscape.PaintWood(1380, 4, 290, "#2A1A48", left: -30, right: 90);
        landscape.PaintWood(1380, 4, 290, "#2A1A48", left: 990, right: 1110);
        sides.PaintWood(1400, 16, 310, "#2A1A48", left: box.Left, right: -120);
        sides.PaintWood(1400, 16, 310, "#2A1A48", left: 1200, right: box.Right);

        static Fill Haze(HexColor near, HexColor far) => Fill.Around(SunX, SunY, 520, (0, near), (1, far));
    }

    private static void PaintBoard(Canvas canvas)
    {
        const float Rim = 0.14f;
        var frame = Tiles(-Rim, -Rim, Columns + 2 * Rim, Rows + 2 * Rim);
        canvas.Silhouette(frame, Palette.Ink, 8);
        canvas.Fill(frame, Fill.Down(1290, 1700, "#F0C064", "#7B4A20"));
        canvas.Fill(Tiles(0, 0, Columns, Rows), "#2F2259");
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                var fill = (row + column) % 2 == 0 ? Lit("#FFE0A0", "#E08A62", "#5A4FA0") : Lit("#F5A868", "#A8506E", "#3B3480");
                canvas.Fill(Tiles(column + 0.015f, row + 0.02f, 0.97f, 0.96f), fill);
            }
        }

        static Fill Lit(HexColor near, HexColor between, HexColor far) => Fill.Around(SunX, 1270, 640, (0, near), (0.42f, between), (1, far));
    }

    /// <summary>A block of tiles in perspective; row 0 is the farthest.</summary>
    private static Shape Tiles(float column, float row, float columns, float rows)
    {
        return Shape.Polygon(Corner(column, row), Corner(column + columns, row), Corner(column + columns, row + rows), Corner(column, row + rows));

        static (float, float) Corner(float column, float row)
        {
            var nearness = 1 / (1 - row * 0.125f);
            return (540 + (column - Columns / 2f) * 104 * nearness, 1020 + 280 * nearness);
        }
    }

    private static void PaintFireflies(Canvas canvas, PainterRandom random, int count, float left, float right)
    {
        for (var i = 0; i < count; i++)
        {
            var (x, y, size) = (left + random.Next() * (right - left), 1000 + random.Next() * 660, 8 + random.Next() * 12);
            HexColor light = x < 540 ? "#FFD065" : "#CFEFFF";
            canvas.Fill(Shape.Circle(x, y, size), Fill.Around(x, y, size, (0.14f, light), (0.24f, light.At(0.35f)), (1, light.At(0))));
        }
    }
}
