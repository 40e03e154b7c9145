/*
 * Turns a chest's look, its wood, metal and jewel colours and its splendour, into flat pieces that
 * go straight onto the canvas handed in. It knows nothing of the chest's form: ChestPainter
 * chooses a box or a point on a face and calls for the piece that belongs there. Nothing stored
 * changes between calls, so their order just decides what covers what.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Frames;

namespace Fennow.ContentBuilder.Painting.Chests;

/// <summary>Paints the flat pieces of one kind of chest: its planks, straps, rivets, jewels and lock.</summary>
internal sealed class ChestMaterials(ChestLook look, Shape emblem)
{
    private const float Seam = 4;
    private const float IconSide = 512;

    public int Splendour => look.Splendour;

    public HexColor Aura => look.Jewel[0];

    /// <summary>
    /// Splits the box into boards of equal height: 205 with a count of 4 gives 51.25 each. The seed
    /// grows by one per board, so that neighbours do not share a grain. A count of zero paints
    /// nothing, since the loop never runs.
    /// </summary>
    public void Planks(Canvas canvas, Box box, int count, int seed)
    {
        var height = box.Height / count;
        for (var index = 0; index < count; index++)
        {
            var plank = box with { Top = box.Top + index * height, Height = height };
            WoodGrain.Paint(canvas, plank, 0, look.Wood[0], look.Wood[1], seed + index);
            canvas.Fill(Shape.Rectangle(plank), Fill.Down(plank.Top, plank.Bottom, ((HexColor)look.Wood[0]).At(0.6f), ((HexColor)look.Wood[0]).At(0.2f)));
            canvas.Fill(Shape.Rectangle(plank with { Top = plank.Top + 2, Height = 3 }), Palette.White.At(0.22f));
            canvas.Line(Shape.Rectangle(plank), Palette.Ink.At(0.7f), 3);
        }
    }

    public void Strap(Canvas canvas, Box box)
    {
        var shape = Shape.Rounded(box, 5);
        canvas.Shadow(shape, Palette.Shade.At(0.5f), 4, 7);
        canvas.Fill(shape, Fill.Down(box.Top, box.Bottom, (0, look.Metal[0]), (0.35f, look.Metal[1]), (0.7f, look.Metal[1]), (1, look.Metal[2])));
        canvas.Line(Shape.Rounded(box.Inset(Seam), 3), ((HexColor)look.Metal[0]).At(0.7f), 2.5f);
        canvas.Line(shape, Palette.Ink, Seam);
    }

    /// <summary>A piece of a strap that goes on above and below.</summary>
    public void Band(Canvas canvas, Box box)
    {
        // Two more above and below let the bands of neighbouring planks overlap, so that no gap
        // shows where they meet.
        var longer = box with { Top = box.Top - 2, Height = box.Height + 4 };
        // The ink is wider but not higher than the metal: it edges the band left and right,
        // without a line across it at each plank.
        canvas.Fill(Shape.Rectangle(longer with { Left = box.Left - Seam, Width = box.Width + 2 * Seam }), Palette.Ink);
        canvas.Fill(Shape.Rectangle(longer), look.Metal[1]);
        canvas.Fill(Shape.Rectangle(longer with { Width = 6 }), look.Metal[0]);
        canvas.Fill(Shape.Rectangle(longer with { Left = box.Right - 6, Width = 6 }), look.Metal[2]);
    }

    public void Rivet(Canvas canvas, float x, float y)
    {
        canvas.Fill(Shape.Circle(x, y + 1, 8), Palette.Ink.At(0.75f));
        canvas.Fill(Shape.Circle(x, y, 6), Fill.Lit(x - 2, y - 3, x, y, 7, (0, Palette.White), (0.4f, look.Metal[1]), (1, look.Metal[2])));
    }

    public void Jewel(Canvas canvas, float x, float y, float width, float height)
    {
        // Width and height are measured from the middle, so 17 by 24 makes a jewel 34 wide and 48
        // high.
        var shape = Shape.Polygon((x, y - height), (x + width, y), (x, y + height), (x - width, y));
        canvas.Silhouette(shape, Palette.Ink, 2 * Seam);
        canvas.Fill(shape, Fill.Down(y - height, y + height, look.Jewel[0], look.Jewel[1]));
        canvas.Fill(Shape.Polygon((x, y - height), (x, y), (x - width, y)), Palette.White.At(0.55f));
        canvas.Fill(Shape.Polygon((x, y + height), (x, y), (x + width, y)), Palette.Shade.At(0.3f));
    }

    public void Lock(Canvas canvas, float x, float y)
    {
        // The radius is 58, 63 or 68 for a splendour of 0, 1 or 2.
        var radius = 58f + 5 * Splendour;
        if (Splendour == 2)
        {
            // The star goes under the round plate. Its inner corners lie 2 inside the plate's
            // edge, so that just the points stick out.
            Plate(canvas, Shape.Star(x, y, 12, radius + 26, radius - 2));
        }

        Plate(canvas, Shape.Circle(x, y, radius));
        var inner = radius - 13;
        var enamel = Shape.Circle(x, y, inner);
        canvas.Fill(enamel, Fill.Lit(x, y + inner * 0.7f, x, y, inner * 1.1f, (0, look.Jewel[0]), (0.7f, look.Jewel[1]), (1, look.Jewel[1])));
        canvas.Line(enamel, Palette.Ink, Seam);

        var side = inner * 1.5f;
        // The emblem is drawn on a square of 512 and shrunk to the enamel. At splendour 0 the
        // enamel's radius is 45, the side 67.5 and the scale about 0.13, which turns the outline
        // of 40 into about 5.
        canvas.Moved(x - side / 2, y - side / 2, side / IconSide, () =>
        {
            canvas.Silhouette(emblem, Palette.Ink.At(0.8f), 40);
            canvas.Fill(emblem, Fill.Down(0, IconSide, Palette.White, look.Metal[0]));
        });
        canvas.Inside(enamel, () => canvas.Fill(Shape.Ellipse(x - 8, y - inner * 0.75f, inner * 0.8f, inner * 0.55f), Palette.White.At(0.22f)));
    }

    public void Plate(Canvas canvas, Shape shape)
    {
        var bounds = shape.Bounds;
        canvas.Shadow(shape, Palette.Shade.At(0.55f), 8, 12);
        canvas.Silhouette(shape, Palette.Ink, 2.5f * Seam);
        canvas.Fill(shape, Fill.Down(bounds.Top, bounds.Bottom, look.Metal[0], look.Metal[1], look.Metal[1], look.Metal[2]));
    }
}
