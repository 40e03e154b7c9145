/*
 * Builds the white sprites for effects to tint, from soft glows to the outlined wave, runes and
 * swirl. Where a shape has an outline, the translucent Edge goes down first and opaque white on
 * top of it, so that the dark shows only along the rim.
 */
using Fennow.ContentBuilder.Drawing;
using static Fennow.ContentBuilder.Painting.Effects.EffectSprites;

namespace Fennow.ContentBuilder.Painting.Effects;

/// <summary>White shapes that an effect colours. They share the atlas of the others, so an effect is drawn in one call.</summary>
internal static class LightPainter
{
    /// <summary>
    /// White without opacity rather than some other clear colour, so that both ends of a fade are
    /// white and only the opacity changes.
    /// </summary>
    private static HexColor Clear => Palette.White.At(0);

    private static HexColor Edge => Palette.Ink.At(0.55f);

    public static IEnumerable<SpriteRecipe> Sprites =>
    [
        Sprite("glow", Small, static canvas =>
            canvas.Fill(Shape.Circle(0, 0, 49), Fill.Around(0, 0, 49, (0, Palette.White), (0.45f, Palette.White.At(0.45f)), (1, Clear)))),
        Sprite("dot", Small / 2, static canvas => canvas.Fill(Shape.Circle(0, 0, 44), Palette.White)),
        Sprite("glint", Small, static canvas => Paint(canvas, Shape.Parse("M0 -47Q6 -6 47 0Q6 6 0 47Q-6 6 -47 0Q-6 -6 0 -47Z"), 5)),
        Sprite("streak", Small, static canvas => canvas.Fill(Shape.Polygon((0, -48), (30, -24), (0, 48), (-30, -24)), Palette.White)),
        Sprite("wave", 256, PaintWave), Sprite("runes", 256, PaintRunes), Sprite("swirl", 192, PaintSwirl), Sprite("pillar", Small, PaintPillar, aspect: 2),
    ];

    private static void Paint(Canvas canvas, Shape shape, float outline)
    {
        canvas.Silhouette(shape, Edge, outline);
        canvas.Fill(shape, Palette.White);
    }

    private static void PaintWave(Canvas canvas)
    {
        canvas.Fill(Shape.Circle(0, 0, 46), Fill.Around(0, 0, 46, (0.6f, Clear), (1, Palette.White.At(0.5f))));
        // The dark line is 1.6 wider than the white one above it, which leaves a rim of 0.8 on
        // either side.
        canvas.Line(Shape.Circle(0, 0, 46), Edge, 5.6f);
        canvas.Line(Shape.Circle(0, 0, 46), Palette.White, 4);
    }

    private static void PaintRunes(Canvas canvas)
    {
        canvas.Fill(Shape.Circle(0, 0, 46), Palette.White, 0.3f);
        // All dark lines come before all white ones, so that where the star's points meet the
        // inner circle no dark edge cuts through the white.
        foreach (var (ink, width) in new[] { (Edge, 5f), (Palette.White, 3.4f) })
        {
            canvas.Line(Shape.Circle(0, 0, 47), ink, width);
            canvas.Line(Shape.Circle(0, 0, 35), ink, width - 0.8f);
            canvas.Line(Shape.Star(0, 0, 4, 35, 17), ink, width - 0.8f);
        }

        // The signs sit at 41, midway between the circles of radius 35 and 47. Twelve is even, so
        // stars and dots alternate without a break.
        canvas.Round(12, i => Paint(canvas, i % 2 == 0 ? Shape.Star(0, -41, 4, 4.5f, 2) : Shape.Circle(0, -41, 1.6f), 1.5f));
    }

    private static void PaintSwirl(Canvas canvas) =>
        canvas.Round(3, _ => Paint(canvas, Shape.Parse("M0 -2C-8 -30 20 -42 38 -25C47 -15 49 -2 45 12C42 -10 30 -21 18 -17C10 -14 4 -9 0 -2Z"), 2.5f));

    /// <summary>Round at its foot, as the circle on which it stands is seen.</summary>
    private static void PaintPillar(Canvas canvas)
    {
        // Each width is half that of its box and also its corner radius. The height of 152 + width
        // therefore puts the centre of each round foot at y = 53, and the feet end at 99, 87 and
        // 71. The layers add up towards the middle: three of opacity 0.3 cover 1 - 0.7 * 0.7 * 0.7
        // = 0.66. The rounded top hardly shows, as the fill starts there clear.
        foreach (var width in new[] { 46, 34, 18 })
        {
            canvas.Fill(Shape.Rounded(new Box(-width, -99, 2 * width, 152 + width), width),
                Fill.Down(-99, 99, Clear, Palette.White.At(0.3f), Palette.White.At(0.45f)));
        }
    }
}
