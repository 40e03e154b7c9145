using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Skies;

/// <summary>The sky behind the menus: stars, a low sun or moon, hills with pines that grow darker as they come nearer.</summary>
internal static class SkyPainter
{
    public static SkyColours Day { get; } = new(["#1D1440", "#4A2A72", "#A8487A", "#F39A5C"], ["#FFF0C0", "#FFD27A", "#FFB45E", "#FF8A4A"],
        ["#8A3F74", "#74356C", "#5D2F68", "#4A2760", "#392254"]);

    public static SkyColours Night { get; } = new(["#0F1030", "#272A66", "#5A4FA0", "#8F7CC8"], ["#EFEAFF", "#CFC8FF", "#B9B0FF", "#8F80FF"],
        ["#4B4592", "#3B3780", "#34307A", "#2A2768", "#232057"]);

    public static IEnumerable<SpriteRecipe> Recipes => [Sky("sky-day", Day), Sky("sky-night", Night)];

    /// <summary>The horizon lies at the same height in an image of any size.</summary>
    public static void PaintAir(Canvas canvas, Box box, SkyColours colours) =>
        canvas.Fill(Shape.Rectangle(box), Fill.Down(0, 1920, (0, colours.Air[0]), (0.2f, colours.Air[1]), (0.36f, colours.Air[2]), (0.47f, colours.Air[3])));

    public static void PaintLand(LandscapePainter landscape, HexColor[] land)
    {
        landscape.PaintHill(760, 1, 0.21f, land[0]);
        landscape.PaintPines(800, 26, 70, land[1]);
        landscape.PaintHill(850, 3, 0.17f, land[2]);
        landscape.PaintPines(880, 24, 120, land[3]);
        landscape.PaintHill(940, 5, 0.13f, land[4]);
        landscape.PaintPines(985, 20, 170, "#2A1A48");
        landscape.PaintHill(1060, 2, 0.1f, "#24163F");
    }

    /// <summary>It stands behind other things, so it need only be sharp in a frame of 1080 pixels.</summary>
    private static SpriteRecipe Sky(string name, SkyColours colours) =>
        LandscapePainter.Recipe(name, 1920, scale: 0.68f, (canvas, box) => Paint(canvas, box, colours));

    private static void Paint(Canvas canvas, Box box, SkyColours colours)
    {
        var (landscape, light) = (new LandscapePainter(canvas, new PainterRandom(5)), colours.Light);
        PaintAir(canvas, box, colours);
        landscape.PaintStars(60, 520);
        canvas.Fill(Shape.Circle(540, 640, 430),
            Fill.Around(540, 640, 430, (0, light[0]), (0.24f, light[1]), (0.27f, light[2].At(0.5f)), (1, light[3].At(0))));
        PaintLand(landscape, colours.Land);
    }

    /// <summary>The colours of one sky.</summary>
    /// <param name="Air">From the top to the horizon.</param>
    /// <param name="Light">Sun or moon, from its middle outwards.</param>
    /// <param name="Land">Hills and pines by turns, from the farthest to the nearest.</param>
    public sealed record SkyColours(HexColor[] Air, HexColor[] Light, HexColor[] Land);
}
