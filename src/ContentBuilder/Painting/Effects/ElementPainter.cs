/*
 * Builds the sprite recipes of the six elements, each from one motif, one set of inks and one
 * painter of the single piece. Of turns these into four sprites: the piece, a flash, a ring and a
 * mark. The flash takes only the motif and colours it through Inks.Layer, while ring and mark run
 * the piece's own painter again in small, so a change to that painter shows in three sprites.
 * Clouds, bands and the strike stand outside this scheme. Shapes are laid out around (0, 0) with y
 * pointing down.
 */
using Fennow.ContentBuilder.Drawing;
using static Fennow.ContentBuilder.Painting.Effects.EffectSprites;

namespace Fennow.ContentBuilder.Painting.Effects;

/// <summary>
/// The six elements. Each has one motif, by whose outline it is known: alone as a flying piece, and repeated in its
/// flash and its ring.
/// </summary>
internal static class ElementPainter
{
    private static Shape Flame =>
        Shape.Parse("M5 -45C8 -27 29 -16 29 12C29 31 16 43 0 43C-16 43 -29 31 -29 12C-29 0 -25 -9 -21 -21C-17 -13 -14 -9 -10 -7C-12 -22 -6 -35 5 -45Z");

    private static Shape Shard => Shape.Polygon((0, -45), (18, -12), (10, 44), (-10, 44), (-18, -12));

    private static Shape Zigzag => Shape.Polygon((14, -45), (-27, 11), (-5, 11), (-14, 45), (27, -13), (5, -13));

    private static Shape Ray => Shape.Polygon((0, -45), (11, 24), (0, 44), (-11, 24));

    private static Shape Bubble => Shape.Circle(0, 0, 36);

    private static Shape Splinter => Shape.Polygon((-7, -45), (2, -26), (11, -37), (13, 38), (4, 27), (-3, 45), (-13, 28));

    public static IEnumerable<SpriteRecipe> Sprites =>
    [
        .. Of("fire", Inks.Fire, Flame, tips: 8, PaintFlame),
        .. Of("ice", Inks.Ice, Shard, tips: 8, PaintShard),
        .. Of("lightning", Inks.Lightning, Zigzag, tips: 6, static canvas => Inks.Lightning.Paint(canvas, Zigzag, 7)),
        .. Of("sun", Inks.Sun, Ray, tips: 16, static canvas => Inks.Sun.Paint(canvas, Ray, 7)),
        .. Of("gas", Inks.Gas, Bubble, tips: 10, PaintBubble),
        .. Of("plain", Inks.Wood, Splinter, tips: 10, static canvas => Inks.Wood.Paint(canvas, Splinter)),
        Sprite("fire-cloud", Medium, static canvas => PaintCloud(canvas, Inks.Fire)),
        Sprite("gas-cloud", Medium, static canvas => PaintCloud(canvas, Inks.Gas)),
        Sprite("ice-cloud", Medium, static canvas => PaintCloud(canvas, Inks.Ice with { Edge = "#4A90D0", Deep = "#A4DEFA", Light = "#DDF6FF" })),
        Sprite("plain-cloud", Medium, static canvas => PaintCloud(canvas, new Inks("#8A6444", "#D8B88C", "#F0DCB8", "#FFF6E2"))),
        Sprite("lightning-strike", Medium, PaintStrike, aspect: 3),
        Sprite("sun-band", Medium, static canvas => PaintBand(canvas, Inks.Sun)),
        Sprite("gas-band", Medium, static canvas => PaintBand(canvas, Inks.Gas)),
    ];

    /// <summary>
    /// For long and short pieces to alternate all the way round the flash, tips must be even: with
    /// 7, pieces 0 and 6 would both be long and lie side by side.
    /// </summary>
    private static SpriteRecipe[] Of(string element, Inks inks, Shape motif, int tips, Action<Canvas> paintPiece) =>
    [
        Sprite(element, Small, paintPiece),
        Sprite($"{element}-flash", Medium, canvas => PaintFlash(canvas, inks, motif, tips)),
        Sprite($"{element}-ring", Large, canvas => PaintRing(canvas, inks, paintPiece)),
        Sprite($"{element}-mark", Medium, canvas => PaintMark(canvas, inks, paintPiece)),
    ];

    private static void PaintFlame(Canvas canvas)
    {
        canvas.Silhouette(Flame, Inks.Fire.Edge, 7);
        canvas.Fill(Flame, Inks.Fire.Deep);
        // The smaller flames are moved down as they shrink, so that all burn from one foot: the
        // lowest point is at 43, then 43 * 0.72 + 10 = 41, then 43 * 0.42 + 21 = 39.
        canvas.Moved(0, 10, 0.72f, () => canvas.Fill(Flame, Inks.Fire.Light));
        canvas.Moved(0, 21, 0.42f, () => canvas.Fill(Flame, Inks.Fire.Core));
    }

    private static void PaintShard(Canvas canvas)
    {
        canvas.Silhouette(Shard, Inks.Ice.Edge, 7);
        canvas.Fill(Shard, Inks.Ice.Deep);
        // The facets repeat corners of Shard and meet at the ridge point (3, -8). What they leave
        // uncovered on the right stays Deep, so a change to Shard's corners must be made here too.
        canvas.Fill(Shape.Polygon((0, -45), (3, -8), (1, 44), (-10, 44), (-18, -12)), Inks.Ice.Light);
        canvas.Fill(Shape.Polygon((0, -45), (3, -8), (-18, -12)), Inks.Ice.Core);
    }

    private static void PaintBubble(Canvas canvas)
    {
        // A line and not a silhouette, because the fill above it is translucent in the middle: the
        // line reaches inwards only to 36 - 7.5 = 28.5.
        canvas.Line(Bubble, Inks.Gas.Edge, 15);
        canvas.Fill(Bubble, Fill.Around(0, 0, 36, (0.3f, Inks.Gas.Light.At(0.55f)), (1, Inks.Gas.Light)));
        canvas.Fill(Shape.Ellipse(-12, -14, 11, 9), Palette.White);
    }

    private static void PaintFlash(Canvas canvas, Inks inks, Shape motif, int tips) => inks.Layer(canvas, outline: 5, shapes: paint =>
    {
        paint(Shape.Circle(0, 0, 19));
        // An even piece has its tip at -26 - 45 * 0.48 = -47.6, an odd one at -21 - 45 * 0.38 =
        // -38.1. Layer runs this whole block once for the outline and once for each of its three
        // colours, so it must paint the same shapes each time.
        canvas.Round(tips, i => canvas.Moved(0, i % 2 == 0 ? -26 : -21, i % 2 == 0 ? 0.48f : 0.38f, () => paint(motif)));
    });

    /// <summary>The tips of its pieces touch the sprite's edge, which an effect lets end at the edge of its area.</summary>
    private static void PaintRing(Canvas canvas, Inks inks, Action<Canvas> paintPiece)
    {
        canvas.Fill(Shape.Circle(0, 0, 41), Fill.Around(0, 0, 41, (0.35f, inks.Deep.At(0.05f)), (1, inks.Deep.At(0.6f))));
        // With a motif that reaches up to -45, the long pieces end at -43.5 - 45 * 0.13 = -49.4
        // and the short ones at -46.6.
        canvas.Round(24, i => canvas.Moved(0, i % 2 == 0 ? -43.5f : -42.5f, i % 2 == 0 ? 0.13f : 0.09f, () => paintPiece(canvas)));
        // Comes last to cover the feet of the pieces. A flame's foot is at -43.5 + 43 * 0.13 =
        // -37.9, and the dark line, 3.3 wide, reaches in to about there.
        inks.Stroke(canvas, Shape.Circle(0, 0, 39.5f), 2.2f);
    }

    /// <summary>What it leaves on the ground: a burnt or frozen blot with its pieces strewn about.</summary>
    private static void PaintMark(Canvas canvas, Inks inks, Action<Canvas> paintPiece)
    {
        foreach (var (x, y, radius) in new[] { (0, 0, 36), (-19, 11, 25), (20, 8, 26), (7, -20, 24), (-14, -16, 22), (2, 22, 22) })
        {
            canvas.Fill(Shape.Circle(x, y, radius), Fill.Around(x, y, radius, (0, inks.Edge.At(0.5f)), (0.6f, inks.Edge.At(0.32f)), (1, inks.Edge.At(0))));
        }

        // The remainders scatter the pieces without chance, so each run paints the same mark. The
        // distance runs from 14 to 38: i = 3 gives 14 + 21, i = 4 gives 14 + 28 % 25 = 17. The
        // turn lies inside the move and so spins a piece about its own middle.
        canvas.Round(9, i => canvas.Moved(0, -14 - (i * 7 % 25), 0.1f + (0.02f * (i % 4)), () => canvas.Turned(i * 83, () => paintPiece(canvas))));
    }

    private static void PaintCloud(Canvas canvas, Inks inks)
    {
        Shape[] billows =
        [
            Shape.Circle(0, 4, 28), Shape.Circle(-24, 12, 20), Shape.Circle(25, 10, 20),
            Shape.Circle(-12, -18, 22), Shape.Circle(17, -16, 19), Shape.Circle(2, 24, 19),
        ];
        // All outlines come before the first fill, so that the fills hide those between the
        // billows and one outline remains around the whole cloud.
        Array.ForEach(billows, billow => canvas.Silhouette(billow, inks.Edge, 5));
        Array.ForEach(billows, billow => canvas.Fill(billow, inks.Deep));
        // Shrunk and shifted up and to the left, the lighter billows leave a wide shade below: the
        // lowest edge goes from 43 to 43 * 0.8 - 6 = 28.4, the highest only from -40 to -38.
        canvas.Moved(-2, -6, 0.8f, () => Array.ForEach(billows, billow => canvas.Fill(billow, inks.Light)));
        canvas.Moved(-9, -17, 0.36f, () => Array.ForEach(billows, billow => canvas.Fill(billow, inks.Core)));
    }

    private static void PaintStrike(Canvas canvas)
    {
        Inks.Lightning.Stroke(canvas, Shape.Line((-16, -20), (-38, 8), (-28, 16), (-42, 46)), 6);
        Inks.Lightning.Stroke(canvas, Shape.Line((20, 46), (38, 72), (30, 82), (42, 108)), 6);
        // Painted after the side branches, so that it covers the start of the first one at (-16,
        // -20), which lies on this line.
        Inks.Lightning.Stroke(canvas, Shape.Line((6, -146), (-18, -92), (18, -76), (-20, -14), (22, 4), (-16, 70), (16, 84), (0, 146)), 15);
    }

    /// <summary>A band that looks the same along its whole length, so that the bands of several tiles make one.</summary>
    private static void PaintBand(Canvas canvas, Inks inks)
    {
        // From the widest to the narrowest, as each covers the middle of the one before. The
        // widths are whole numbers and must stay even, or the halving below would cut off a half
        // and shift the strip.
        foreach (var (width, ink) in new[] { (96, inks.Light.At(0.25f)), (72, inks.Edge), (64, inks.Deep), (46, inks.Light), (24, inks.Core) })
        {
            canvas.Fill(Shape.Rectangle(new Box(-width / 2, -50, width, 100)), ink);
        }
    }
}
