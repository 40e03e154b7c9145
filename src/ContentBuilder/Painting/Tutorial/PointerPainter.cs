using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Tutorial;

/// <summary>What the tutorial points with: an arrow and a gloved hand, both upwards, and the gap in its shade.</summary>
internal static class PointerPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        new("tutorial/arrow", 104, 116, PaintArrow) { Margin = 16 },
        new("tutorial/hand", 116, 156, PaintHand) { Margin = 18 },
        new("tutorial/spotlight", 144, 144, PaintSpotlight) { Cut = 70, Scale = 1 },
    ];

    private static void PaintArrow(Canvas canvas, Box box)
    {
        var arrow = Shape.Parse("M52 5L99 62L72 58L76 111L28 111L32 58L5 62z");
        canvas.Shadow(arrow, Palette.Shade.At(0.7f), drop: 0, blur: 10);
        canvas.Silhouette(arrow, Palette.Ink, 14);
        canvas.Fill(arrow, Fill.Down(box.Top, box.Bottom, "#FFF6CF", "#FFD065", "#EE9A2E"));
        canvas.Fill(Shape.Parse("M52 5L99 62L72 58L76 111L52 111z"), ((HexColor)"#B9601A").At(0.28f));
    }

    private static void PaintHand(Canvas canvas, Box box)
    {
        var glove = Fill.Down(box.Top, 132, "#FFFFFF", "#FFF4DC", "#E9CFA2");
        Shape[] fingers = [Shape.Rounded(new Box(88, 62, 24, 52), 12), Shape.Rounded(new Box(68, 54, 25, 56), 12), Shape.Rounded(new Box(47, 48, 26, 56), 13)];
        var palm = Shape.Parse("M26 16C26 0 52 0 52 16L52 84L112 88C114 110 106 124 98 134L40 134C28 122 14 108 5 90C0 76 15 70 26 88z");
        var cuff = Shape.Rounded(new Box(32, 128, 74, 26), 9);
        canvas.Shadow(palm, Palette.Shade.At(0.6f), drop: 6, blur: 10);
        Array.ForEach([.. fingers, palm, cuff], part => canvas.Silhouette(part, Palette.Ink, 11));
        foreach (var finger in fingers)
        {
            canvas.Silhouette(finger, Palette.Ink, 5);
            canvas.Fill(finger, glove);
        }

        canvas.Line(Shape.Line((53, 50), (53, 82)), Palette.Ink, 4);
        canvas.Fill(palm, glove);
        canvas.Silhouette(cuff, Palette.Ink, 6);
        canvas.Fill(cuff, Fill.Down(128, 154, Palette.Brass));
    }

    /// <summary>White to be coloured, around a hole with a soft edge.</summary>
    private static void PaintSpotlight(Canvas canvas, Box box) => canvas.Inside(Shape.Rectangle(box), () =>
        canvas.Shadow(Shape.Rectangle(box.Inset(-80)).Without(Shape.Rounded(box.Inset(24), 42)), Palette.White, drop: 0, blur: 14));
}
