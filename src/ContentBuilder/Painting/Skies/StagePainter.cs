using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Figures;

namespace Fennow.ContentBuilder.Painting.Skies;

/// <summary>All that stands still around the hero in the menus: a great sun or moon behind it, the land, and the figures of its set.</summary>
internal static class StagePainter
{
    public const float Width = 1080 + 2 * LandscapePainter.Wings;

    /// <summary>How much of the sky lies above what an upright frame sees, for one that is not much wider than high.</summary>
    public const float Above = 260;

    private const float Height = Above + 1100;
    private const float DiscX = 540;
    private const float DiscY = 520;
    private const float DiscRadius = 300;

    /// <summary>From the top: deep behind the pale faces, pale behind the coats.</summary>
    private static readonly HexColor[] sun = ["#FFB058", "#FFCB72", "#FFE6A4", "#FFF3CC"];

    public static SpriteRecipe Recipe(string name, bool isNight, RasterCamera rasterCamera, IReadOnlyList<PosedFigure> set) =>
        new(name, Width, Height, (canvas, box) =>
        {
            canvas.Moved(LandscapePainter.Wings, 0, 1, () =>
            {
                canvas.Fill(Shape.Rectangle(box with { Left = -LandscapePainter.Wings, Height = Above + 1 }), (isNight ? SkyPainter.Night : SkyPainter.Day).Air[0]);
                new LandscapePainter(canvas, new PainterRandom(8)).PaintStars(isNight ? 50 : 25, Above);
            });
            canvas.Moved(LandscapePainter.Wings, Above, 1, () => PaintBackdrop(canvas, new Box(-LandscapePainter.Wings, 0, Width, Height - Above), isNight));
            SoftwareRasterizer.Paint(canvas, box, rasterCamera, set);

            // Below the sprite there is only the window's ink.
            var foot = new Box(0, box.Bottom - 90, box.Width, 90);
            canvas.Fill(Shape.Rectangle(foot), Fill.Down(foot.Top, foot.Bottom, Palette.Ink.At(0), Palette.Ink));
        })
        {
            Scale = 0.75f,
        };

    /// <summary>Sky, sun or moon, and the far land.</summary>
    public static void PaintBackdrop(Canvas canvas, Box box, bool isNight)
    {
        var colours = isNight ? SkyPainter.Night : SkyPainter.Day;
        var landscape = new LandscapePainter(canvas, new PainterRandom(5));
        SkyPainter.PaintAir(canvas, box, colours);
        landscape.PaintStars(isNight ? 170 : 50, isNight ? 720 : 340);
        PaintDisc(canvas, colours.Light, isNight);
        PaintClouds(canvas, colours.Light[1], colours.Light[3]);
        SkyPainter.PaintLand(landscape, colours.Land);
    }

    private static void PaintDisc(Canvas canvas, HexColor[] light, bool isNight)
    {
        canvas.Fill(Shape.Circle(DiscX, DiscY, 620), Fill.Around(DiscX, DiscY, 620, (0.45f, light[2].At(0.6f)), (0.68f, light[3].At(0.2f)), (1, light[3].At(0))));
        if (isNight)
        {
            canvas.Line(Shape.Circle(DiscX, DiscY, DiscRadius + 70), light[1].At(0.14f), 3);
        }
        else
        {
            canvas.Fill(Shape.Rays(DiscX, DiscY, 18, 760), Fill.Around(DiscX, DiscY, 720, (0.4f, light[1].At(0.3f)), (1, light[2].At(0))));
        }

        canvas.Fill(Shape.Circle(DiscX, DiscY, DiscRadius + 26), light[1].At(0.22f));
        var disc = Shape.Circle(DiscX, DiscY, DiscRadius);
        canvas.Fill(disc, Fill.Down(DiscY - DiscRadius, DiscY + DiscRadius, isNight ? [light[0], light[0], light[1], light[2]] : sun));
        if (isNight)
        {
            canvas.Inside(disc, () => PaintCraters(canvas, light[3]));
        }
    }

    private static void PaintCraters(Canvas canvas, HexColor shade)
    {
        foreach (var (x, y, radius) in ((float, float, float)[])[(-170, -130, 52), (-232, -20, 24), (150, -190, 34), (226, -50, 58), (168, 70, 22), (-190, 110, 40), (-40, -236, 20)])
        {
            canvas.Fill(Shape.Circle(DiscX + x, DiscY + y, radius), Fill.Down(DiscY + y - radius, DiscY + y + radius, shade.At(0.26f), shade.At(0.1f)));
        }
    }

    /// <summary>Long banks of three layers each, lit from below.</summary>
    private static void PaintClouds(Canvas canvas, HexColor lit, HexColor shade)
    {
        foreach (var (x, y, length) in ((float, float, float)[])[(300, 640, 250), (770, 600, 230), (800, 250, 150), (290, 300, 130)])
        {
            var fill = Fill.Down(y - 44, y + 22, shade, lit);
            foreach (var (shift, lift, fraction) in ((float, float, float)[])[(0.1f, 40, 0.32f), (-0.06f, 20, 0.64f), (0, 0, 1)])
            {
                canvas.Fill(Shape.Rounded(new Box(x + (shift - fraction / 2) * length, y - lift, length * fraction, 20), 10), fill, opacity: 0.45f);
            }
        }
    }
}
