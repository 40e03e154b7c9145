/*
 * Builds the recipes of missiles that have a shape of their own, and colours them with the shared
 * Inks, some with single colours replaced. One-piece shapes go through Inks.Paint or Inks.Layer.
 * Those made of several parts lay down all outlines before the fills, so that the parts join
 * without a line between them.
 */
using Fennow.ContentBuilder.Drawing;
using static Fennow.ContentBuilder.Painting.Effects.EffectSprites;

namespace Fennow.ContentBuilder.Painting.Effects;

/// <summary>The things that fly as themselves, and the fireball.</summary>
internal static class MissilePainter
{
    public static IEnumerable<SpriteRecipe> Sprites =>
    [
        Sprite("comet", Medium, PaintComet), Sprite("log", Medium, PaintLog), Sprite("pollen", Small, PaintPollen), Sprite("feather", Medium, PaintFeather),
        Sprite("pellet", Small, static canvas => PaintBall(canvas, Inks.Steel with { Deep = "#4A4868", Light = "#9A9CB8" })),
        Sprite("snowball", Small, static canvas => PaintBall(canvas, Inks.Ice with { Deep = "#9CD4F5", Light = "#F4FCFF" })),
        Sprite("hook", Medium, PaintHook),
    ];

    private static void PaintComet(Canvas canvas)
    {
        var comet = Shape.Parse("M0 -22C14 -22 23 -11 23 2C23 16 17 28 16 46C12 40 9 34 8 30C8 44 3 56 -1 68"
            + "C-4 56 -8 44 -8 32C-11 36 -14 42 -18 48C-18 30 -23 16 -23 2C-23 -11 -14 -22 0 -22Z");
        // The path has its origin in the head, and Layer shrinks the lighter colours towards that
        // origin, which keeps the hot core in the head and not halfway down the tail. The path
        // runs from -22 to 68, so the move by -23 centres it at -45 to 45.
        canvas.Moved(0, -23, 1, () => Inks.Fire.Layer(canvas, paint => paint(comet), 5));
    }

    private static void PaintLog(Canvas canvas)
    {
        var (trunk, twig) = (Shape.Rounded(new Box(-16, -44, 32, 88), 11), Shape.Polygon((10, -16), (28, -28), (33, -19), (12, 0)));
        canvas.Silhouette(twig, Inks.Wood.Edge, 7);
        canvas.Silhouette(trunk, Inks.Wood.Edge, 7);
        // The twig's root lies inside the trunk, whose fill follows and hides it.
        canvas.Fill(twig, Inks.Wood.Deep);
        canvas.Fill(trunk, Inks.Wood.Deep);
        canvas.Line(Shape.Line((-6, -34), (-8, -8), (-5, 18)), Inks.Wood.Light, 4);
        canvas.Line(Shape.Line((6, -24), (7, 14)), Inks.Wood.Edge, 2.5f);
        canvas.Fill(Shape.Ellipse(0, 35, 14, 9), Inks.Wood.Core);
        canvas.Line(Shape.Ellipse(0, 35, 7, 4), Inks.Wood.Deep, 2);
    }

    private static void PaintPollen(Canvas canvas)
    {
        var petal = Shape.Circle(0, -26, 18);
        canvas.Round(5, _ => canvas.Silhouette(petal, "#8A2A5A", 9));
        canvas.Round(5, _ => canvas.Fill(petal, "#FFB4DC"));
        // Painted last, as the petals reach in to 26 - 18 = 8 and the heart, of radius 15, has to
        // cover their ends.
        Inks.Sun.Paint(canvas, Shape.Circle(0, 0, 15), 5);
    }

    private static void PaintFeather(Canvas canvas)
    {
        var vane = Shape.Parse("M0 -46C18 -28 19 -4 14 8L7 7L12 16C8 26 4 30 0 32C-10 26 -15 14 -16 0L-9 -1L-16 -10C-14 -24 -9 -36 0 -46Z");
        Inks.Shadow.Paint(canvas, vane, 6);
        // Runs on to 47, past the vane's end at 32, and so leaves a bare quill of 15.
        canvas.Line(Shape.Line((0, -30), (0, 47)), Inks.Shadow.Edge, 3);
    }

    private static void PaintBall(Canvas canvas, Inks inks)
    {
        canvas.Fill(Shape.Circle(0, 0, 46), inks.Edge);
        // The rim is what this smaller disc leaves free, 46 - 39 = 7. The light sits up and to the
        // left, which Inks.Paint with its fill from top to bottom cannot give.
        canvas.Fill(Shape.Circle(0, 0, 39), Fill.Lit(-12, -14, 0, 0, 39, (0.1f, inks.Core), (0.5f, inks.Light), (1, inks.Deep)));
    }

    private static void PaintHook(Canvas canvas) => Inks.Steel.Paint(
        canvas, Shape.Parse("M0 -45C26 -42 42 -20 38 12C30 -8 20 -18 6 -20V44H-6V-20C-20 -18 -30 -8 -38 12C-42 -20 -26 -42 0 -45Z"), 8);
}
