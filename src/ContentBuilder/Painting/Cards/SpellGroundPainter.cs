/*
 * Paints a landscape behind a spell's emblems, with colours and skyline taken from the school and
 * the light from the card's side. The sky comes first, then moon and stars or rays, then three
 * ridges from far to near, and last a shade towards the edges. Each ridge is a polygon strung
 * together from repeated units of random width and height. Stars and ridges draw from the same
 * random source, so a night card gets other ridges than a day card with the same seed.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>What lies behind a spell's emblems: the sky of its school, by day or night if it has a side, and three ridges of its land.</summary>
internal sealed class SpellGroundPainter(School school, CardSide side, PainterRandom random)
{
    private const float Horizon = 214;
    private const int Ridges = 3;

    private readonly (HexColor Top, HexColor Middle, HexColor Low) sky = SkyOf(school, side);

    public void Paint(Canvas canvas, Box box)
    {
        var (top, middle, low) = sky;
        canvas.Fill(Shape.Rectangle(box), Fill.Down(0, Horizon, (0, top), (0.55f, middle), (1, low)));
        // A card without a side takes the other branch too, and gets rays without a sun.
        if (side == CardSide.Night)
        {
            PaintNight(canvas, box);
        }
        else
        {
            PaintRays(canvas, box);
        }

        for (var ridge = 0; ridge < Ridges; ridge++)
        {
            // The feet lie at 214, 234 and 254, with a nearness of 1/3, 2/3 and 1.
            var (foot, nearness) = (Horizon + 20 * ridge, (ridge + 1f) / Ridges);
            // The share of the dark land colour is about 0.43, 0.72 and 1, so far ridges keep much
            // of the sky's tone and the nearest keeps none.
            var tone = HexColor.Mix(middle, HexColor.Mix(school.Deep, Palette.Ink, 0.35f), 0.15f + 0.85f * nearness);
            var outline = OutlineOf(box, foot, height: 44 - 9 * ridge);
            // The same outline, shifted up and left and painted first, leaves a thin rim of light
            // once the ridge covers it.
            canvas.Moved(-1, -2, 1, () => canvas.Fill(outline, low.At(0.8f - 0.15f * ridge)));
            canvas.Fill(outline, Fill.Down(foot - 40, foot + 30, tone, HexColor.Mix(tone, low, 0.4f * (1 - nearness))));
        }

        canvas.Fill(Shape.Rectangle(box), Fill.Spread(box, 0.5f, 0.45f, 0.75f, (0.55f, Palette.Shade.At(0)), (1, Palette.Shade.At(0.5f))));
    }

    private static (HexColor, HexColor, HexColor) SkyOf(School school, CardSide side)
    {
        HexColor top = school.Sky[0], middle = school.Sky[1], low = school.Sky[2], night = "#120E40";
        return side switch
        {
            CardSide.Day => (school.Mid, HexColor.Mix(school.Mid, school.Light, 0.6f), HexColor.Mix(low, "#FFF4C0", 0.7f)),
            CardSide.Night => (HexColor.Mix(top, night, 0.7f), HexColor.Mix(middle, night, 0.6f), HexColor.Mix(low, night, 0.4f)),
            _ => (top, middle, low),
        };
    }

    private void PaintRays(Canvas canvas, Box box)
    {
        // Without a side the rays spread from the horizon, where the ridges painted later hide
        // their lower part.
        var (x, y, light) = side == CardSide.Day ? (box.CentreX, 120, (HexColor)"#FFF6D0") : (box.CentreX, Horizon, sky.Low);
        canvas.Fill(Shape.Rays(x, y, 16, box.Height), Fill.Around(x, y, 230, (0, light.At(side == CardSide.Day ? 0.35f : 0.3f)), (1, light.At(0))));
        if (side == CardSide.Day)
        {
            canvas.Fill(Shape.Circle(x, y, 112), Fill.Around(x, y, 112, (0.5f, light.At(0.9f)), (0.8f, ((HexColor)"#FFE27A").At(0.75f)), (0.82f, light.At(0.3f)), (1, light.At(0))));
        }
    }

    private void PaintNight(Canvas canvas, Box box)
    {
        HexColor moonlight = "#DCD8FF";
        for (var i = 0; i < 22; i++)
        {
            // The product of two draws favours small values, so most stars stay near 1.5 and few
            // come close to 5.5.
            var size = 1.5f + 4 * random.Next() * random.Next();
            canvas.Fill(Shape.Star(random.Next() * box.Width, random.Next() * Horizon, 4, size, size / 3), moonlight);
        }

        // Leaving out a circle set 24 to the right and 16 higher turns the disc into a crescent
        // that is open at the upper right.
        canvas.Outside(Shape.Circle(box.CentreX + 24, 100, 88), () => canvas.Fill(Shape.Circle(box.CentreX, 116, 98), Fill.Down(18, Horizon, moonlight.At(0.75f), moonlight.At(0.45f))));
    }

    /// <summary>Highest at the card's edges, so that it frames the emblem.</summary>
    private Shape OutlineOf(Box box, float foot, float height)
    {
        // Starts with the two lower corners, right then left, so that the skyline can follow from
        // left to right without the outline crossing itself.
        List<(float X, float Y)> points = [(box.Right + 60, box.Bottom), (-60, box.Bottom)];
        for (var x = -20 - 30 * random.Next(); x < box.Right;)
        {
            var (width, rise) = (WidthOfOne() * (0.75f + 0.5f * random.Next()), height * (0.6f + 0.5f * random.Next()));
            // The factor is 0.55 for a unit in the middle of the card and 1.55 for one 110 away
            // from it.
            rise *= 0.55f + MathF.Abs(x + width / 2 - box.CentreX) / 110;
            // The query reads x only when enumerated, so AddRange must consume it before x moves
            // on.
            points.AddRange(Skyline().Select(point => (x + point.X * width, foot - point.Y * rise)));
            x += width;
        }

        return Shape.Polygon([.. points]);
    }

    /// <summary>
    /// The mean width of one unit in pixels; the random factor makes it 0.75 to 1.25 times as wide,
    /// so woods get many narrow trees and hills a few broad swells.
    /// </summary>
    private float WidthOfOne() => school.Land switch { CardLand.Hills => 130, CardLand.Woods => 26, CardLand.Peaks => 62, _ => 46 };

    /// <summary>One hill, tree or tower in a square from 0 to 1.</summary>
    private IEnumerable<(float X, float Y)> Skyline() => school.Land switch
    {
        CardLand.Hills => Curve(static x => 0.3f * (1 - float.CosPi(2 * x))),
        CardLand.Clouds => Curve(static x => 0.2f + 1.1f * MathF.Sqrt(x * (1 - x))),
        CardLand.Woods => [(0, 0.1f), (0.28f, 0.42f), (0.14f, 0.4f), (0.38f, 0.78f), (0.28f, 0.76f), (0.5f, 1.2f), (0.72f, 0.76f), (0.62f, 0.78f), (0.86f, 0.4f), (0.72f, 0.42f)],
        CardLand.Peaks => [(0, 0.1f), (0.22f, 0.6f), (0.3f, 0.52f), (0.5f, 1.15f), (0.72f, 0.55f), (0.8f, 0.6f)],
        CardLand.Crags => [(0, 0), (0.18f, 0.3f), (0.28f, 0.95f), (0.55f, 1), (0.62f, 0.6f), (0.76f, 0.55f), (0.84f, 0.15f)],
        _ => [(0, 0.3f), (0.2f, 0.3f), (0.2f, 1), (0.34f, 1), (0.34f, 0.84f), (0.46f, 0.84f), (0.46f, 1), (0.6f, 1), (0.6f, 0.84f), (0.72f, 0.84f), (0.72f, 1), (0.86f, 1), (0.86f, 0.3f)],
    };

    /// <summary>
    /// Ends at 0.95, not 1, because the next unit begins where this one would end.
    /// </summary>
    private static IEnumerable<(float X, float Y)> Curve(Func<float, float> heightAt) => Enumerable.Range(0, 20).Select(step => (step / 20f, heightAt(step / 20f)));
}
