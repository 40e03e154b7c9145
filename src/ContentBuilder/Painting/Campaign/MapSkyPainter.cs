/*
 * Paints the fixed backdrop of a map and the cloud bank drawn over it, as two separate sprite
 * recipes. A sky is layered from back to front: air, stars, an optional aurora, the glowing disc
 * and finally six flat-bottomed clouds. Both painters start from fixed seeds, so their shapes
 * depend on the order in which random numbers are drawn.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Skies;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>The sky that stands still behind a map, and the bank of cloud that covers it.</summary>
internal static class MapSkyPainter
{
    /// <summary>Closed on the left, billowing on the right.</summary>
    public static SpriteRecipe Cloud { get; } = new("campaign/cloud", 2320, 1920, PaintCloud) { Scale = 0.5f };

    public static SpriteRecipe Sky(string name, SkyLook look) => LandscapePainter.Recipe(name, 720, scale: 0.9f, (canvas, box) => PaintSky(canvas, box, look), wings: 580);

    private static void PaintSky(Canvas canvas, Box box, SkyLook look)
    {
        // Stars and clouds share this random source, so a change in how many numbers the stars
        // draw also reshapes the clouds.
        var (random, glow) = (new PainterRandom(3), HexColor.Of(look.Glow));
        canvas.Fill(Shape.Rectangle(box), Fill.Down(0, 640, [.. look.Air.Select(HexColor.Of)]));
        new LandscapePainter(canvas, random).PaintStars(look.Stars, lowest: 420);
        if (look.Aurora is { } aurora)
        {
            PaintAurora(canvas, box, HexColor.Of(aurora));
        }

        var (x, y, radius) = (look.Disc.X, look.Disc.Y, look.Disc.Z);
        // The glow's first stop lies at 0.25 of 3.4 radii, or 0.85 of the disc's radius, so its
        // brightest part begins beneath the disc and leaves no gap around it.
        canvas.Fill(Shape.Rectangle(box), Fill.Around(x, y, radius * 3.4f, (0.25f, glow.At(0.6f)), (0.5f, glow.At(0.2f)), (1, glow.At(0))));
        canvas.Fill(Shape.Circle(x, y, radius * 1.13f), glow.At(0.3f));
        canvas.Fill(Shape.Circle(x, y, radius), Fill.Down(y - radius, y + radius, "#FFFBEE", glow));
        foreach (var (left, foot, length) in ((float, float, float)[])[(-60, 330, 330), (760, 300, 360), (250, 470, 260), (850, 450, 280), (-470, 440, 300), (1320, 390, 330)])
        {
            // The sine makes the middle puffs largest. The query is lazy and draws random numbers
            // as it runs, so it must be enumerated just once.
            var puffs = Enumerable.Range(1, 6).Select(puff => Shape.Circle(left + length * puff / 7, foot, MathF.Sin(puff * MathF.PI / 7) * length * (0.09f + random.Next() * 0.09f)));
            var cloud = Shape.Joined([.. puffs, Shape.Rounded(new Box(left, foot - 8, length, 18), 9)]);
            // Clipping at 10 below the foot cuts the lower halves of the puffs to a level base.
            canvas.Inside(Shape.Rectangle(box with { Height = foot + 10 }), () => canvas.Fill(cloud, Fill.Down(foot - 56, foot + 10, [.. look.Cloud.Select(HexColor.Of)]), opacity: 0.7f));
        }
    }

    private static void PaintAurora(Canvas canvas, Box box, HexColor tone)
    {
        foreach (var (middle, phase) in ((float, float)[])[(290, 0.6f), (400, 3.4f)])
        {
            // The step equals the strip's width; a smaller one would light the overlaps twice, a
            // larger one would leave gaps.
            for (var x = box.Left; x < box.Right; x += 3)
            {
                var foot = middle + MathF.Sin(x / 170 + phase) * 52 + MathF.Sin(x / 61 + phase) * 12;
                var (top, strength) = (foot - 110 - Noise.At(x / 22, middle) * 110, 0.1f + Noise.At(x / 150, middle + 4) * 0.3f);
                canvas.Shine(Shape.Rectangle(new Box(x, top, 3, foot - top)), Fill.Down(top, foot, (0, tone.At(0)), (0.88f, tone.At(strength)), (1, tone.At(0))));
            }
        }
    }

    private static void PaintCloud(Canvas canvas, Box box)
    {
        var random = new PainterRandom(9);
        // Stops 220 short of the right edge, at 2100. The first puff of a row reaches at least
        // 2185 and at most 2310, which hides this straight edge yet stays within the 2320 of the
        // sprite.
        canvas.Fill(Shape.Rectangle(box with { Width = box.Width - 220 }), "#3A2C6C");
        for (var y = -60f; y < box.Height + 160; y += 125)
        {
            // Runs from right to left, so each puff overlaps the one to its right, and each row
            // covers part of the row above.
            for (var x = box.Width - 260 + random.Next() * 70; x > -120; x -= 170 + random.Next() * 90)
            {
                var (middle, radius) = (y + random.Next() * 60, 125 + random.Next() * 55);
                canvas.Fill(Shape.Circle(x, middle, radius), Fill.Down(middle - radius, middle + radius * 0.3f, "#9A78B8", "#5F4896", "#44347C"));
            }
        }
    }
}
