/*
 * Builds each heap by painting whole objects over one another, so the order of the entries is the
 * order of depth. PaintStacks and PaintGold can also be called from outside, on a canvas whose
 * origin is the corner of a 480 by 400 box. Big coins and crystals come from CurrencyPainter and
 * orbs from IconPainter; the lying coins and the glints are drawn here.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Chests;

/// <summary>Gold, shards and ability orbs as heaps, for where their icons would be too small.</summary>
internal static class TreasurePainter
{
    private const float Width = 480;
    private const float Height = 400;

    public static IEnumerable<SpriteRecipe> Recipes(IconSet icons) =>
    [
        new("treasure/gold", Width, Height, static (canvas, _) => PaintGold(canvas)) { Scale = 1.25f },
        new("treasure/shards", Width, Height, static (canvas, _) => PaintShards(canvas)) { Scale = 1.25f },
        new("treasure/orbs", Width, Height, (canvas, _) => PaintOrbs(canvas, icons.Find("concentration-orb"))) { Scale = 1.25f },
    ];

    /// <summary>Stacks of coins from back to front, in a box of 480 by 400.</summary>
    public static void PaintStacks(Canvas canvas, params ReadOnlySpan<(float X, float Foot, int Coins)> stacks)
    {
        // A fixed seed gives the same heap at each call. The numbers are used up coin by coin, so
        // one more coin in a stack shifts all those after it.
        var random = new PainterRandom(5);
        foreach (var (x, foot, coins) in stacks)
        {
            for (var coin = 0; coin < coins; coin++)
            {
                // Built from the bottom up, so that each coin covers the one below. A coin is
                // moved sideways by at most 6 and stands 21 higher than the last: with a foot of
                // 262, the eleventh lies at 52.
                LyingCoin(canvas, x + (random.Next() - 0.5f) * 12, foot - coin * 21);
            }
        }
    }

    public static void PaintGold(Canvas canvas)
    {
        // Sorted by foot, from 262 down to 354, because a stack that stands lower on the canvas is
        // nearer and must cover the others.
        PaintStacks(canvas, (240, 262, 11), (132, 280, 7), (350, 280, 8), (76, 328, 3), (404, 330, 4), (160, 352, 2), (326, 354, 1));
        canvas.Shadow(Shape.Circle(240, 292, 88), Palette.Shade.At(0.6f), 4, 22);
        canvas.Moved(240, 292, 1, () => CurrencyPainter.PaintCoin(canvas));
        Glint(canvas, 180, 232, 34);
        Glint(canvas, 388, 124, 26);
    }

    private static void LyingCoin(Canvas canvas, float x, float y)
    {
        // The y is the middle of the upper face. The path runs over the back of that face, 18 down
        // and round the front. Invariant formatting keeps a decimal comma of the machine's culture
        // out of the path.
        var rim = Shape.Parse(FormattableString.Invariant($"M{x - 60} {y} a60 23 0 0 1 120 0 v18 a60 23 0 0 1 -120 0 z"));
        canvas.Silhouette(rim, Palette.Ink, 8);
        canvas.Fill(rim, Fill.Around(x - 24, y + 20, 90, (0, "#FFD45E"), (0.6f, "#E0932A"), (1, "#A85C18")));
        canvas.Fill(Shape.Ellipse(x, y, 60, 23), Fill.Down(y - 23, y + 23, "#FFD45E", "#FFF0B0"));
        canvas.Line(Shape.Ellipse(x, y, 42, 14), "#DD9530", 4);
    }

    private static void PaintShards(Canvas canvas)
    {
        // Later crystals cover earlier ones, and the first point of each moves down from 360 to
        // 388, so new ones must fit into that order.
        CurrencyPainter.PaintCrystal(canvas, (205, 360), (78, 120), 46);
        CurrencyPainter.PaintCrystal(canvas, (275, 360), (404, 96), 50);
        CurrencyPainter.PaintCrystal(canvas, (240, 372), (236, 14), 72);
        CurrencyPainter.PaintCrystal(canvas, (212, 380), (62, 268), 34);
        CurrencyPainter.PaintCrystal(canvas, (268, 382), (412, 250), 38);
        CurrencyPainter.PaintCrystal(canvas, (236, 388), (262, 232), 38);
        Glint(canvas, 206, 104, 36);
        Glint(canvas, 392, 150, 24);
    }

    /// <summary>The icon at three sizes: whoever wins orbs finds the same picture wherever they are counted.</summary>
    private static void PaintOrbs(Canvas canvas, Shape orb)
    {
        // The large orb comes last because its square, from 82 to 398 across, overlaps both small
        // ones.
        foreach (var (x, y, side) in ((float, float, float)[])[(84, 306, 178), (402, 312, 162), (240, 164, 316)])
        {
            IconPainter.Paint(canvas, new Box(x - side / 2, y - side / 2, side, side), orb, "#D9F2FF", "#3F9DF2", outline: 30);
        }

        Glint(canvas, 240, 164, 36);
    }

    private static void Glint(Canvas canvas, float x, float y, float radius)
    {
        canvas.Fill(Shape.Circle(x, y, radius), Fill.Around(x, y, radius, (0, Palette.White.At(0.8f)), (1, Palette.White.At(0))));
        // The star's inner corners lie at a sixth of its radius, so 36 leaves 6 and the four
        // points stay thin.
        canvas.Fill(Shape.Star(x, y, 4, radius, radius / 6), Palette.White);
    }
}
