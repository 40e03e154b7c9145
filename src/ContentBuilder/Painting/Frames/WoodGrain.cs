using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>A plank: light above, darker below, with wavy lines of light and dark grain.</summary>
internal static class WoodGrain
{
    private static readonly HexColor dark = "#28100A";
    private static readonly HexColor light = "#FFD696";

    public static void Paint(Canvas canvas, Box box, float radius, HexColor top, HexColor bottom, int seed)
    {
        var random = new PainterRandom(seed);
        canvas.Inside(Shape.Rounded(box, radius), () =>
        {
            canvas.Fill(Shape.Rectangle(box), Fill.Down(box.Top, box.Bottom, top, bottom));
            for (var y = box.Top - 6; y < box.Bottom + 6; y += 2.6f + random.Next() * 3)
            {
                var tone = random.Next() > 0.42f ? dark.At(0.1f + random.Next() * 0.2f) : light.At(0.05f + random.Next() * 0.1f);
                var width = 0.8f + random.Next() * 1.7f;
                canvas.Line(Wave(box, y, phase: random.Next() * 6, height: random.Next() * 2.4f), tone, width);
            }
        });
    }

    private static Shape Wave(Box box, float y, float phase, float height)
    {
        var points = new (float, float)[(int)(box.Width / 6) + 2];
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = (box.Left + i * 6, y + MathF.Sin(i * 6 * 0.022f + phase) * height);
        }

        return Shape.Line(points);
    }
}
