/*
 * Paints the ranges behind the land in the order of the array, so that later ones cover earlier
 * ones. A ridge with a lit colour becomes a row of jagged peaks, any other a rolling line of hills
 * with trees on it. Crests come from seeded noise, while trees and peaks also draw from the random
 * source that the caller passes in, so the order of painting shapes the result. Swell also serves
 * the caller for its land.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.Engine.World;
using static Fennow.ContentBuilder.Painting.Campaign.MapView;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>The hills and peaks behind a map's land, each range with haze at its foot.</summary>
internal sealed class HorizonPainter(Canvas canvas, PainterRandom random, HexColor haze)
{
    /// <summary>
    /// Below the horizon, so that the land painted over it later hides the feet of the ranges.
    /// </summary>
    private const float Foot = Horizon + 20;

    /// <summary>All of the map below a line that rolls around the given height.</summary>
    public static Shape Swell(float y, float height, float width, int seed) =>
        Shape.Polygon([(-20, Height + 20), .. Enumerable.Range(-1, Width / 15 + 3).Select(step => (step * 15f, Crest(step * 15, y, height, width, seed))), (Width + 20, Height + 20)]);

    public void Paint(Ridge[] ridges)
    {
        foreach (var (index, ridge) in ridges.Index())
        {
            if (ridge.Lit is { } lit)
            {
                PaintPeaks(ridge, HexColor.Of(lit));
            }
            else
            {
                // Hills use this seed and the one 3 above it; steps of 9 keep the ranges apart: 40
                // and 43, then 49 and 52.
                PaintHills(ridge, seed: 40 + index * 9);
            }
        }
    }

    /// <summary>
    /// Noise of 0.5 gives y itself, and noise from 0 to 1 swings by half the height either way.
    /// </summary>
    private static float Crest(float x, float y, float height, float width, int seed) => y + (Noise.At(x / width + 5, seed) - 0.5f) * height;

    private void PaintHills(Ridge ridge, int seed)
    {
        // The crest swings by 0.35 of the height around 0.65, so a ridge of height 100 rises 30 to
        // 100 above Foot.
        var (y, colour) = (Foot - ridge.Height * 0.65f, HexColor.Of(ridge.Colour));
        for (var x = 0f; x < Width; x += 5 + random.Next() * 14)
        {
            // Noise below 0.3 makes the size negative and the tree flat, which leaves clearings.
            // The foot lies 5 below the crest, where the hill covers it.
            var (foot, size) = (Crest(x, y, ridge.Height * 0.7f, ridge.Width, seed) + 5, (Noise.At(x / 130, seed + 3) - 0.3f) * (30 + random.Next() * 36));
            canvas.Fill(Shape.Polygon((x, foot - MathF.Max(size, 0)), (x + size * 0.3f, foot), (x - size * 0.3f, foot)), colour);
        }

        var hills = Swell(y, ridge.Height * 0.7f, ridge.Width, seed);
        canvas.Fill(hills, colour);
        canvas.Fill(hills, Fill.Down(Foot - ridge.Height, Foot, haze.At(0), haze.At(0.5f)));
    }

    private void PaintPeaks(Ridge ridge, HexColor lit)
    {
        // Two neighbours' half widths add up to at least 0.77 of the ridge's width and the step is
        // at most 0.7, so their feet overlap.
        for (var x = -random.Next() * ridge.Width / 2; x < Width + ridge.Width; x += ridge.Width * (0.3f + random.Next() * 0.4f))
        {
            var size = 0.55f + random.Next() * 0.45f;
            var (height, half) = (ridge.Height * size, ridge.Width * size * 0.7f);
            // Kept in an array because the outline and the lit side share one of the values.
            var wobble = Enumerable.Range(0, 4).Select(_ => (random.Next() - 0.5f) * 0.16f).ToArray();
            (float, float) At(float across, float down) => (x + across * half, Foot - height * (1 - down));

            var peak = Shape.Polygon(At(0, 0), At(0.22f + wobble[0], 0.3f), At(0.42f, 0.4f + wobble[1]), At(1, 1), At(-1, 1), At(-0.5f, 0.52f + wobble[2]), At(-0.3f + wobble[3], 0.26f));
            canvas.Fill(peak, HexColor.Of(ridge.Colour));
            canvas.Inside(peak, () =>
            {
                // The lit and snowy shapes reach past the outline on purpose; the clip trims them
                // to the peak.
                canvas.Fill(Shape.Polygon(At(0, -0.1f), At(-0.06f, 0.28f), At(0.1f + wobble[1], 0.46f), At(-0.08f, 0.7f), At(0.12f, 1), At(-1, 1), At(-1, 0)), lit);
                var snow = Shape.Polygon(At(-1, 0), At(-0.44f, 0.46f), At(-0.22f, 0.33f), At(-0.12f, 0.5f), At(0.04f, 0.32f), At(0.2f, 0.48f), At(0.26f, 0.32f), At(1, 0));
                canvas.Fill(snow, Palette.White.At(0.45f));
                canvas.Fill(peak, Fill.Down(Foot - height * 0.7f, Foot, haze.At(0), haze.At(0.75f)));
            });
        }
    }
}
