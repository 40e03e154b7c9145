/*
 * Paints the backdrop of a reward as four separate sprites, each with its own method that Recipes
 * ties to a name and a size. The hall is in full colour, with numbers that fit a landscape 1920
 * high. Rays, circle and beam use white alone, so that opacity carries their form and a tint can
 * colour them. Rays and circle place their points with Around, which counts in whole turns.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Skies;

namespace Fennow.ContentBuilder.Painting.Chests;

/// <summary>What stands behind a reward: the hall, its rays and the alchemist's circle. Rays and circle are white, to be coloured.</summary>
internal static class RadiancePainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        LandscapePainter.Recipe("radiance/hall", 1920, scale: 0.5f, PaintHall),
        new("radiance/rays", 640, 640, PaintRays) { Scale = 1.5f },
        new("radiance/circle", 960, 960, PaintCircle) { Scale = 1 },
        new("radiance/beam", 160, 240, PaintBeam) { Scale = 1 },
    ];

    /// <summary>An upright frame sees only the light in its middle, a wide one also the windows and pillars at its sides.</summary>
    private static void PaintHall(Canvas canvas, Box box)
    {
        const float LightY = 780;
        // Pillars and their mouldings share one fill centred on the hall's light, so whatever is
        // nearer to it comes out brighter. Up to 570 from it, 0.3 of 1900, the near colour stays
        // pure.
        Fill Lit(HexColor near, HexColor far) => Fill.Around(box.CentreX, LightY, 1900, (0.3f, near), (1, far));

        canvas.Fill(Shape.Rectangle(box), Fill.Around(box.CentreX, LightY, 1320, (0, "#C75BD8"), (0.34f, "#6A2FA0"), (0.66f, "#2B1656"), (1, "#140A2C")));
        // One pass for the left and one for the right: side mirrors the distances from the middle.
        // Windows come before pillars, which stand in front of them.
        foreach (var side in (float[])[-1, 1])
        {
            foreach (var (way, width) in ((float, float)[])[(860, 190), (1330, 250)])
            {
                // Taking the width from 420 puts the start of the arch at 420 for both windows.
                // The one 190 wide begins at 230, and its straight part runs from 420 to 1180.
                var (x, top) = (box.CentreX + side * way, 420 - width);
                var window = Shape.Joined([Shape.Ellipse(x, top + width, width / 2, width), Shape.Rectangle(new Box(x - width / 2, top + width, width, 1180 - top - width))]);
                canvas.Silhouette(window, "#1A0D38", 44);
                canvas.Fill(window, Fill.Down(top, 1180, "#2A1860", "#7C3CB4", "#E07AC0"));
                canvas.Line(Shape.Line((x, top), (x, 1180)), "#1A0D38", 12);
                canvas.Line(Shape.Line((x - width / 2, 760), (x + width / 2, 760)), "#1A0D38", 12);
            }

            foreach (var (way, width) in ((float, float)[])[(655, 84), (1080, 120), (1610, 170)])
            {
                var x = box.CentreX + side * way;
                canvas.Fill(Shape.Rectangle(new Box(x - width / 2, 0, width, 1500)), Lit("#7A3FAE", "#22124A"));
                // Darkens the part of the pillar that faces away from the light: from 0.08 to 0.5
                // of its width outwards, on either side of the hall.
                canvas.Fill(Shape.Rectangle(new Box(x + side * width * 0.08f - (side > 0 ? 0 : width * 0.42f), 0, width * 0.42f, 1500)), ((HexColor)"#140A2C").At(0.45f));
                // Each entry holds a top, a width as a multiple of the pillar's, and a height: two
                // mouldings at the head, two at the foot.
                foreach (var (y, grown, height) in ((float, float, float)[])[(150, 1.5f, 46), (205, 1.25f, 26), (1440, 1.3f, 40), (1480, 1.6f, 70)])
                {
                    canvas.Fill(Shape.Rounded(new Box(x - width * grown / 2, y, width * grown, height), 10), Lit("#9550C8", "#2C185C"));
                }
            }
        }

        // Comes last, so that the pillars' feet, which reach 1550, sink into the dark that begins
        // at 1500.
        canvas.Fill(Shape.Rectangle(box with { Top = 1500 }), Fill.Down(1500, 1920, ((HexColor)"#140A2C").At(0), "#140A2C"));
    }

    private static void PaintRays(Canvas canvas, Box box)
    {
        const int Count = 18;
        var radius = box.Width / 2;
        var fading = Fill.Around(radius, radius, radius, (0, Palette.White), (0.35f, Palette.White.At(0.5f)), (1, Palette.White.At(0)));
        for (var ray = 0; ray < Count; ray++)
        {
            // Keeps the rays from looking regular. A ray is moved by 0, 0.14 or 0.28 of a gap, and
            // half its width is 0.008 to 0.017 of a turn. Ray 5 stands at 5.28 / 18, about 106
            // degrees, and is about 8 degrees wide.
            var (turn, half) = ((ray + ray % 3 * 0.14f) / Count, 0.008f + ray % 4 * 0.003f);
            canvas.Fill(Shape.Polygon((radius, radius), Around(box, radius, turn - half), Around(box, radius, turn + half)), fading);
        }
    }

    private static void PaintCircle(Canvas canvas, Box box)
    {
        const float Rim = 446;
        foreach (var (radius, width) in ((float, float)[])[(470, 6), (Rim, 2), (372, 3)])
        {
            canvas.Line(Shape.Circle(box.CentreX, box.CentreY, radius), Palette.White, width, 0.8f);
        }

        for (var mark = 0; mark < 48; mark++)
        {
            // The 48 marks fill the space between the rings at 446 and 470, with every second one
            // thinner.
            var turn = mark / 48f;
            canvas.Line(Shape.Line(Around(box, 452, turn), Around(box, 464, turn)), Palette.White, mark % 2 == 0 ? 6 : 3, 0.8f);
        }

        for (var corner = 0; corner < 8; corner++)
        {
            var (x, y) = Around(box, Rim, corner / 8f);
            // Joining each corner to the next but one gives two squares, turned by 45 degrees
            // against each other. Corners 6 and 7 run past a full turn, which sine and cosine wrap
            // round.
            canvas.Line(Shape.Line((x, y), Around(box, Rim, (corner + 2) / 8f)), Palette.White, 3, 0.55f);
            canvas.Line(Shape.Circle(x, y, 25), Palette.White, 4);
            canvas.Fill(Shape.Star(x, y, 4, 19, 7), Palette.White);
        }
    }

    private static void PaintBeam(Canvas canvas, Box box)
    {
        for (var layer = 1; layer <= 12; layer++)
        {
            // Twelve nested shapes, the widest 160 at the top and 80 at the foot. All of them
            // overlap in the middle and fewer do so further out, which softens the sides although
            // each layer fades just up and down.
            var (top, foot) = (box.Width / 2 * layer / 12, box.Width / 4 * layer / 12);
            canvas.Fill(
                Shape.Polygon((box.CentreX - top, 0), (box.CentreX + top, 0), (box.CentreX + foot, box.Bottom), (box.CentreX - foot, box.Bottom)),
                Fill.Down(0, box.Bottom, (0, Palette.White.At(0)), (0.9f, Palette.White.At(0.2f)), (1, Palette.White.At(0))));
        }
    }

    private static (float X, float Y) Around(Box box, float radius, float turn)
    {
        // Turn 0 is at the top and 0.25 on the right, since y runs down the canvas.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return (box.CentreX + sin * radius, box.CentreY - cos * radius);
    }
}
