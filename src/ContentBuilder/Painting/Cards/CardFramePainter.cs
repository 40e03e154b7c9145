/*
 * Paints one frame sprite for each entry of the rarity table. Every frame has the same wash,
 * cut-out rim and thin lines; the rarity's name then decides which ornaments go on top. All
 * ornaments end in the same plate routine, which gives them a common outline and highlight, and
 * take their fills from the rim colours.
 */
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>The frame of a card. Rarity shows in its colour and in its shape: diamonds, then a crown with wings.</summary>
internal static class CardFramePainter
{
    /// <summary>
    /// The margin holds what sticks out of the box: the crown's tips rise 20 above it, and its
    /// outline about 4 more.
    /// </summary>
    public static IEnumerable<SpriteRecipe> Recipes =>
        Rarity.All.Select(rarity => new SpriteRecipe($"card-{rarity.Name}", 240, 320, (canvas, box) => Paint(canvas, box, rarity)) { Margin = 24 });

    private static void Paint(Canvas canvas, Box box, Rarity rarity)
    {
        // The wash goes first, so that its sides, 15 in from the edge, are tucked under the rim,
        // which reaches 17 in.
        PaintWash(canvas, box, rarity.Wash);
        var window = Shape.Rounded(box.Inset(17), 12);
        // The ink fills the full frame and the rim starts 4 further in, so a dark border of 4
        // remains. The window is cut from both, which leaves the middle open.
        canvas.Fill(Shape.Rounded(box, 26).Without(window), Palette.Ink);
        canvas.Fill(Shape.Rounded(box.Inset(4), 22).Without(window), Fill.Down(box.Top, box.Bottom, rarity.Rim));
        canvas.Line(Shape.Rounded(box.Inset(5.5f), 21), Palette.White.At(0.5f), 2);
        canvas.Line(Shape.Rounded(box.Inset(16), 12), Palette.Ink, 3);
        canvas.Line(Shape.Rounded(box.Inset(18.5f), 10), ((HexColor)"#FFF0C8").At(0.35f), 1.5f);

        var metal = rarity.Rim;
        // Matches the names in the rarity table exactly; a name without a case keeps the plain
        // frame.
        switch (rarity.Name)
        {
            case "Rare":
                PaintDiamonds(canvas, box, metal, inset: 11, width: 10, height: 17);
                break;
            case "Epic":
                // Half a width of 12 around an inset of 10 puts the outer tips 2 beyond the box,
                // while those of a Rare card stay 1 inside it.
                PaintDiamonds(canvas, box, metal, inset: 10, width: 12, height: 26);
                PaintPlate(canvas, Upper(box, metal), (box.CentreX - 34, box.Top + 10), (box.CentreX, box.Top - 14),
                    (box.CentreX + 34, box.Top + 10), (box.CentreX, box.Top + 22));
                break;
            case "Legendary":
                PaintCrown(canvas, box, metal);
                PaintWings(canvas, box, metal);
                break;
        }
    }

    /// <summary>Darkens the foot of the sprite, where the level stands.</summary>
    private static void PaintWash(Canvas canvas, Box box, HexColor wash) =>
        canvas.Fill(Shape.Rectangle(new Box(box.Left + 15, box.Bottom - 120, box.Width - 30, 106)),
            Fill.Down(box.Bottom - 120, box.Bottom - 14, (0, wash.At(0)), (0.55f, wash.At(0.82f)), (1, wash)));

    private static void PaintDiamonds(Canvas canvas, Box box, HexColor[] metal, float inset, float width, float height)
    {
        var y = box.CentreY;
        foreach (var x in (float[])[box.Left + inset, box.Right - inset])
        {
            PaintPlate(canvas, Fill.Down(y - height, y + height, metal.AsSpan(0, 3)), (x, y - height), (x + width, y), (x, y + height), (x - width, y));
        }
    }

    private static void PaintCrown(Canvas canvas, Box box, HexColor[] metal)
    {
        var (x, y) = (box.CentreX, box.Top);
        PaintPlate(canvas, Upper(box, metal), (x - 58, y + 12), (x - 62, y - 12), (x - 34, y - 2), (x - 20, y - 20), (x, y - 6),
            (x + 20, y - 20), (x + 34, y - 2), (x + 62, y - 12), (x + 58, y + 12), (x, y + 24));
        PaintPlate(canvas, "#FF5A3C", (x, y - 4), (x + 11, y + 7), (x, y + 18), (x - 11, y + 7));
    }

    private static void PaintWings(Canvas canvas, Box box, HexColor[] metal)
    {
        float At(float part) => box.Top + box.Height * part;
        // Takes the first four rim colours where the other plates take three, so a rim needs at
        // least four.
        var fill = Fill.Down(At(0.34f), At(0.66f), metal.AsSpan(0, 4));
        foreach (var side in (int[])[-1, 1])
        {
            // The wing is rooted 8 inside the edge and its tips reach 22 outwards, so 14 show
            // beyond the box.
            var x = box.CentreX + side * (box.Width / 2 - 8);
            PaintPlate(canvas, fill, (x, At(0.42f)), (x + side * 22, At(0.34f)), (x + side * 14, At(0.5f)), (x + side * 22, At(0.66f)), (x, At(0.58f)));
        }
    }

    private static Fill Upper(Box box, HexColor[] metal) => Fill.Down(box.Top - 18, box.Top + 20, metal.AsSpan(0, 3));

    private static void PaintPlate(Canvas canvas, Fill fill, params ReadOnlySpan<(float X, float Y)> corners)
    {
        var plate = Shape.Polygon(corners);
        // The fill covers the inner half of this stroke, so about 4 of ink stay visible around the
        // plate.
        canvas.Line(plate, Palette.Ink, 8);
        canvas.Fill(plate, fill);
        canvas.Line(plate, Palette.White.At(0.55f), 1.5f);
    }
}
