/*
 * Builds the recipes of the signs that stand for no element. Simple ones are a single shape that
 * Sign passes to Inks.Paint, all in one size and with one outline. The others have a painter of
 * their own, which stacks shapes from back to front, so the order of its calls decides what stays
 * visible. Shield and Fang serve twice, as signs and as parts of the alert and the briar, so
 * changing them alters both.
 */
using Fennow.ContentBuilder.Drawing;
using static Fennow.ContentBuilder.Painting.Effects.EffectSprites;

namespace Fennow.ContentBuilder.Painting.Effects;

/// <summary>The signs of what belongs to no element: blows, blessings, curses, statuses, day and night.</summary>
internal static class SignPainter
{
    private static Shape Cross => Shape.Parse("M-13 -40H13V-13H40V13H13V40H-13V13H-40V-13H-13Z");

    private static Shape Chevron => Shape.Polygon((0, -34), (42, 4), (42, 32), (0, -4), (-42, 32), (-42, 4));

    private static Shape Drop => Shape.Parse("M0 -43C8 -22 27 -4 27 16C27 32 15 43 0 43C-15 43 -27 32 -27 16C-27 -4 -8 -22 0 -43Z");

    private static Shape Fang => Shape.Parse("M6 -45C16 -16 22 16 20 43H-20C-12 18 -2 -12 6 -45Z");

    private static Shape Shield => Shape.Parse("M0 -42Q18 -31 35 -32Q39 22 0 43Q-39 22 -35 -32Q-18 -31 0 -42Z");

    private static Shape Sleep => Shape.Parse("M-30 -36H30V-17L-2 18H31V37H-32V18L1 -18H-30Z");

    /// <summary>
    /// A large arc of radius 42 runs round by the left and the foot, and a flatter one of 35 cuts
    /// back between the same two ends, which leaves a crescent open to the upper right.
    /// </summary>
    private static Shape Moon => Shape.Parse("M10 -41A42 42 0 1 0 41 16A35 35 0 0 1 10 -41Z");

    public static IEnumerable<SpriteRecipe> Sprites =>
    [
        Sign("cross", Inks.Life, Cross), Sign("chevron", Inks.Sun, Chevron), Sign("drop", Inks.Shadow, Drop),
        Sign("star", Inks.Sun, Shape.Star(0, 3, 5, 44, 21)), Sign("sleep", Inks.Steel, Sleep), Sign("charge", Inks.Ice, Shield),
        Sign("fang", Inks.Bone, Fang),
        Sprite("moon", Medium, static canvas => Inks.Lightning.Paint(canvas, Moon, 6)),
        Sprite("full-moon", 192, PaintFullMoon), Sprite("full-sun", 224, PaintFullSun),
        Sprite("alert", Medium, PaintAlert), Sprite("slash", 192, PaintSlash), Sprite("hit", Medium, PaintHit),
        Sprite("dial", 192, PaintDial), Sprite("hand", 192, PaintHand),
        Sprite("block", 192, PaintBlock), Sprite("frost", Medium, PaintFrost), Sprite("bubble", 192, PaintBubble), Sprite("briar", 192, PaintBriar),
    ];

    private static SpriteRecipe Sign(string name, Inks inks, Shape shape) => Sprite(name, Small, canvas => inks.Paint(canvas, shape, 10));

    private static void PaintFullMoon(Canvas canvas)
    {
        var disc = Shape.Circle(0, 0, 44);
        canvas.Silhouette(disc, Inks.Lightning.Edge, 4);
        canvas.Fill(disc, Fill.Lit(-14, -16, 0, 0, 44, (0.2f, "#FFFFFF"), (0.7f, "#E4E0FF"), (1, "#A9A0EC")));
        foreach (var (x, y, radius) in new[] { (14, -14, 10), (-16, 8, 8), (9, 17, 7), (-8, -21, 5), (27, 5, 4), (-5, 31, 4) })
        {
            canvas.Fill(Shape.Circle(x, y, radius), "#B9B4F2", 0.55f);
            // The lighter disc is smaller and shifted away from the light, so the crater's shade
            // shows at the upper left: for radius 10 it is about 10 - 8 + 1.8 = 3.8 wide there and
            // 0.2 on the opposite side.
            canvas.Fill(Shape.Circle(x + 1, y + 1.5f, radius * 0.8f), "#D4D0FF", 0.7f);
        }
    }

    private static void PaintFullSun(Canvas canvas)
    {
        canvas.Round(12, i => Inks.Sun.Paint(canvas, Shape.Polygon((-6, -28), (0, i % 2 == 0 ? -48 : -41), (6, -28)), 3));
        var disc = Shape.Circle(0, 0, 31);
        // The disc follows the rays to cover their feet, which start at 28, inside its radius of
        // 31.
        canvas.Silhouette(disc, Inks.Sun.Edge, 3);
        canvas.Fill(disc, Fill.Lit(-9, -11, 0, 0, 31, (0.2f, Inks.Sun.Core), (0.7f, Inks.Sun.Light), (1, Inks.Sun.Deep)));
    }

    private static void PaintAlert(Canvas canvas)
    {
        Inks.Danger.Paint(canvas, Shield);
        canvas.Fill(Shape.Polygon((-8, -26), (8, -26), (4, 8), (-4, 8)), Inks.Danger.Edge);
        canvas.Fill(Shape.Circle(0, 20, 6), Inks.Danger.Edge);
    }

    private static void PaintSlash(Canvas canvas)
    {
        var arc = Shape.Parse("M-47 16C-36 -34 30 -44 47 12C24 -14 -20 -18 -47 16Z");
        canvas.Silhouette(arc, Inks.Steel.Edge, 3);
        canvas.Fill(arc, Fill.Down(-24, 14, Palette.White, Palette.White, Inks.Steel.Deep));
        // A second, fainter stroke without an outline. In the middle it lies clear of the first,
        // which ends there at about -8 while this one begins at about 1.
        canvas.Fill(Shape.Parse("M-32 18C-14 -4 16 -4 33 15C14 3 -12 3 -32 18Z"), Palette.White, 0.85f);
    }

    private static void PaintHit(Canvas canvas) => (Inks.Sun with { Deep = "#FFE9A0", Light = "#FFFFFF" }).Layer(canvas, outline: 3, shapes: paint =>
    {
        paint(Shape.Star(0, 0, 4, 47, 13));
        // Turned by 45 degrees, the smaller star puts its points between those of the larger, for
        // eight in turn long and short. Both go through Layer's paint, so they share one outline.
        canvas.Turned(45, () => paint(Shape.Star(0, 0, 4, 31, 13)));
    });

    private static void PaintDial(Canvas canvas)
    {
        canvas.Fill(Shape.Circle(0, 0, 42), Fill.Around(0, 0, 42, (0.4f, Inks.Shadow.Edge.At(0.1f)), (1, Inks.Shadow.Edge.At(0.6f))));
        // Every third mark is long and reaches in to 26 instead of 33, which gives four long ones,
        // a quarter turn apart.
        canvas.Round(12, i => Inks.Sun.Paint(canvas, Shape.Polygon((-3, -41), (3, -41), (0, i % 3 == 0 ? -26 : -33)), 2));
        canvas.Round(12, _ => Inks.Sun.Paint(canvas, Shape.Rounded(new Box(-4, -48, 8, 6), 1), 2));
        // Comes last, since its dark line covers from 39.3 to 44.7 and so hides where the marks
        // inside, from 41, and the studs outside, from 42, begin.
        Inks.Sun.Stroke(canvas, Shape.Circle(0, 0, 42), 3.6f);
    }

    private static void PaintHand(Canvas canvas)
    {
        // Points straight up and turns about (0, 0), the centre of the dial too. Its tip at 38
        // stays within the dial's circle of 42.
        Inks.Sun.Paint(canvas, Shape.Polygon((0, -38), (7, -23), (2, -24), (3, 8), (-3, 8), (-2, -24), (-7, -23)), 3);
        Inks.Sun.Paint(canvas, Shape.Circle(0, 0, 4.5f), 3);
    }

    /// <summary>Clear in the middle, where the face of the frozen one is.</summary>
    private static void PaintBlock(Canvas canvas)
    {
        var block = Shape.Polygon((-27, -43), (8, -48), (35, -34), (40, 28), (12, 47), (-36, 36), (-40, -14));
        canvas.Fill(block, Fill.Down(-48, 47, Inks.Ice.Light.At(0.45f), Inks.Ice.Deep.At(0.3f), Inks.Ice.Light.At(0.8f)));
        // This side and the top face below reuse corners of the block and meet at (19, -22), where
        // the white edge line bends as well. Moving one of these corners means moving it in each
        // of these shapes.
        canvas.Fill(Shape.Polygon((35, -34), (40, 28), (12, 47), (19, -22)), Inks.Ice.Deep, 0.4f);
        canvas.Fill(Shape.Polygon((-27, -43), (8, -48), (35, -34), (19, -22), (-34, -28)), Palette.White, 0.45f);
        canvas.Line(Shape.Line((-34, -28), (19, -22), (12, 47)), Palette.White, 1.2f, 0.8f);
        canvas.Line(Shape.Line((-31, 14), (-18, -4)), Palette.White, 3, 0.85f);
        canvas.Line(Shape.Line((-29, 24), (-11, 0)), Palette.White, 1.4f, 0.85f);
        // Dark first and white over it: of 3.4 and 1.4 a dark rim of 1 remains on either side.
        canvas.Line(block, Inks.Ice.Edge, 3.4f);
        canvas.Line(block, Palette.White, 1.4f);
    }

    private static void PaintFrost(Canvas canvas)
    {
        var arm = Shape.Parse("M-3 0V-22L-14 -32L-10 -36L-3 -30V-40L0 -47L3 -40V-30L10 -36L14 -32L3 -22V0Z");
        canvas.Fill(Shape.Star(0, 0, 6, 34, 24), Inks.Ice.Light, 0.7f);
        // The six arms meet at the centre, so all outlines go down before the fills. Otherwise
        // each arm's outline would cut across the one before.
        canvas.Round(6, _ => canvas.Silhouette(arm, Inks.Ice.Edge, 4));
        canvas.Round(6, _ => canvas.Fill(arm, Fill.Around(0, 0, 47, (0.2f, Inks.Ice.Light), (1, Inks.Ice.Core))));
    }

    private static void PaintBubble(Canvas canvas)
    {
        var ball = Shape.Circle(0, 0, 47);
        // Almost clear out to 0.62 * 47 = 29, then denser towards the rim, so that what is inside
        // the bubble stays visible.
        canvas.Fill(ball, Fill.Around(0, 0, 47, (0.62f, Inks.Ice.Light.At(0.04f)), (0.88f, Inks.Ice.Deep.At(0.35f)), (1, Inks.Ice.Light.At(0.85f))));
        canvas.Line(ball, Inks.Ice.Edge, 2.6f, 0.7f);
        canvas.Line(Shape.Circle(0, 0, 46.3f), Palette.White, 1.3f);
        canvas.Fill(Shape.Parse("M-38 -12A40 40 0 0 1 -12 -38A60 60 0 0 0 -38 -12Z"), Palette.White, 0.9f);
    }

    private static void PaintBriar(Canvas canvas)
    {
        var vine = Inks.Life with { Deep = "#1F8A4E", Core = "#5FD078" };
        // The scale applies to the outline too, so 14 becomes about 2.9 on a long thorn and 2 on a
        // short one. The tips reach 39 + 45 * 0.21 = 48.5 and 43.3, while the feet of both kinds
        // lie at 30 to 31.
        canvas.Round(14, i => canvas.Moved(0, i % 2 == 0 ? -39 : -37, i % 2 == 0 ? 0.21f : 0.14f, () => Inks.Bone.Paint(canvas, Fang, 14)));
        // The same ellipse twice, the second time turned by 90 degrees, gives two vines that
        // cross. They follow the thorns to cover their feet.
        canvas.Round(2, i => canvas.Turned(90 * i, () => vine.Stroke(canvas, Shape.Ellipse(0, 0, 32, 28), 3.5f)));
    }
}
