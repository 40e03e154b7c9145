using System.Numerics;
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;
using Fennow.Engine;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>
/// Makes a thing of a flat icon. Its blurred outline serves as its height: what is solid is lit by that from the upper
/// left and stands on a dark edge, what glows gets hotter towards its middle and sheds light.
/// </summary>
/// <param name="trim">For the small loose pieces of the icon.</param>
/// <param name="inlay">For its holes; without it they stay open.</param>
internal sealed class ReliefPainter(Shape icon, EmblemPaint body, EmblemPaint trim, EmblemPaint? inlay)
{
    /// <summary>A piece is trim when it has less than this part of the largest one's area.</summary>
    private const float LargestTrim = 0.4f;

    private static readonly Vector3 toLight = Vector3.Normalize(new Vector3(-0.5f, -0.7f, 0.6f));

    /// <param name="turn">Degrees, clockwise.</param>
    public void Paint(Canvas canvas, Vector2 middle, float size, float turn)
    {
        void Placed(Canvas target, Vector2 at, float side, Action paint) => target.Moved(at.X, at.Y, side / IconSet.Size, () =>
            target.Turned(turn, () => target.Moved(-IconSet.Size / 2, -IconSet.Size / 2, 1, paint)));

        var line = (3.5f + size / 45) * IconSet.Size / size;
        if (body.Glows)
        {
            canvas.Shine(Shape.Circle(middle.X, middle.Y, 0.72f * size), Fill.Around(middle.X, middle.Y, 0.72f * size, (0.2f, ((HexColor)body.Mid).At(0.38f)), (1, ((HexColor)body.Mid).At(0))));
            Placed(canvas, middle, size, () => canvas.Silhouette(icon, HexColor.Mix(body.Dark, Palette.Ink, 0.55f), 0.8f * line));
        }
        else
        {
            var thickness = new Vector2(0.4f, 1) * size / 34;
            Placed(canvas, middle + 2.6f * thickness, size, () => canvas.Shadow(icon, Palette.Shade.At(0.7f), drop: 0, blur: 40));
            Placed(canvas, middle + thickness, size, () => canvas.Silhouette(icon, Palette.Ink, line));
            Placed(canvas, middle, size, () => canvas.Silhouette(icon, Palette.Ink, line));
            Placed(canvas, middle + thickness, size, () => canvas.Fill(icon, HexColor.Mix(body.Dark, Palette.Ink, 0.3f)));
        }

        // On whole pixels of the canvas, with room for a turned icon.
        var density = canvas.Density;
        var side = 4 * (int)MathF.Ceiling(size * density * (turn == 0 ? 1.06f : 1.4f) / 4);
        var corner = Vector2.Round(middle * density - new Vector2(side / 2f));
        var mask = Mask.Of(side, target => Placed(target, middle * density - corner, size * density, () => target.Fill(icon, Palette.White)));
        canvas.Pixels(new Box(corner.X / density, corner.Y / density, side / density, side / density), side, side, Shade(mask, side, size * density));
    }

    /// <param name="tone">From 0, its darkest, to 1.</param>
    private static Vector3 ColorOf(Vector3[] ramp, float tone)
    {
        var place = Math.Clamp(tone, 0, 0.999f) * (ramp.Length - 1);
        return Vector3.Lerp(ramp[(int)place], ramp[(int)place + 1], place % 1);
    }

    private static Vector3[] RampOf(EmblemPaint paint) => [.. new[] { paint.Dark, paint.Mid, paint.Light, paint.Bright }.Select(static tone => Color.FromHex(tone).Rgb)];

    /// <param name="size">Of the icon, in pixels.</param>
    private uint[] Shade(Mask mask, int side, float size)
    {
        var (edge, bulge) = (mask.Blurred(size / 110), mask.Blurred(size / 22));
        var ((pieces, regions), (gaps, bare)) = (mask.Regions(0.02f), mask.Regions(0.98f));
        var largest = regions.Where(static region => region.IsCovered).Max(static region => region.Area);
        var (bodyRamp, trimRamp, inlayRamp) = (RampOf(body), RampOf(trim), RampOf(inlay ?? body));
        var pixels = new uint[side * side];
        for (var pixel = 0; pixel < pixels.Length; pixel++)
        {
            var (color, slant) = (Vector4.Zero, (0.35f * (pixel % side) + 0.65f * (pixel / side) - side / 2f) / size);
            if (inlay is not null && gaps[pixel] > 0 && !bare[gaps[pixel]].IsCovered)
            {
                // Sunk in, so darker along its rim.
                color = new Vector4(ColorOf(inlayRamp, (inlay.Glows ? 0.85f : 0.6f) - 0.4f * slant - 0.5f * bulge[pixel] - 0.7f * edge[pixel]), 1);
            }

            if (mask[pixel] > 0)
            {
                var (paint, ramp) = regions[pieces[pixel]].Area < LargestTrim * largest ? (trim, trimRamp) : (body, bodyRamp);
                var tone = paint.Glows ? 0.68f * bulge[pixel] * bulge[pixel] + 0.7f * edge[pixel] - 0.42f - 0.2f * slant : LightAt(pixel) - 0.3f * slant;
                color = Vector4.Lerp(color, new Vector4(ColorOf(ramp, tone), 1), mask[pixel]);
            }

            pixels[pixel] = new Color(color.X, color.Y, color.Z, color.W).ToBytes();
        }

        return pixels;

        float LightAt(int pixel)
        {
            var (near, far) = (edge.SlopeAt(pixel), bulge.SlopeAt(pixel));
            var normal = Vector3.Normalize(new Vector3(-(0.022f * near.X + 0.085f * far.X) * size, -(0.022f * near.Y + 0.085f * far.Y) * size, 1));
            var light = Vector3.Dot(normal, toLight);
            return 0.19f + 0.62f * light + 0.3f * Ease.Step(0.86f, 0.97f, light);
        }
    }
}
