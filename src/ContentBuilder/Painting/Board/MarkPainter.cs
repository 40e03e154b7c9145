using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>What marks a single tile: its edge, the cursor, a guard's stopper, the arrow over the chosen one.</summary>
internal static class MarkPainter
{
    private const float Tile = 160;

    private static readonly HexColor Ivory = "#FFF4DC";

    public static IEnumerable<SpriteRecipe> Pictures =>
    [
        Mark("tile", PaintTile), Mark("cursor", PaintCursor), Mark("stopper", PaintStopper), Mark("selected", PaintSelected),
    ];

    private static SpriteRecipe Mark(string name, Action<Canvas> paint) =>
        new($"board/{name}", Tile, Tile, (canvas, box) => canvas.Moved(box.CentreX, box.CentreY, 1, () => paint(canvas))) { Scale = 1 };

    /// <summary>Only darkens the joints, so that tiles can be counted on any ground.</summary>
    private static void PaintTile(Canvas canvas)
    {
        var tile = new Box(-Tile / 2, -Tile / 2, Tile, Tile);
        canvas.Fill(Shape.Rectangle(tile).Without(Shape.Rounded(tile.Inset(2.5f), 12)), Palette.Ink, 0.17f);
    }

    private static void PaintCursor(Canvas canvas)
    {
        foreach (var (x, y) in ZoneEdge.Corners)
        {
            var bracket = Shape.Polygon((x * 72, y * 72), (x * 32, y * 72), (x * 32, y * 61), (x * 61, y * 61), (x * 61, y * 32), (x * 72, y * 32));
            canvas.Silhouette(bracket, Palette.Ink, 10);
            canvas.Fill(bracket, Ivory);
        }
    }

    private static void PaintStopper(Canvas canvas)
    {
        var shield = Shape.Parse("M0 -62Q26 -46 52 -48Q58 34 0 66Q-58 34 -52 -48Q-26 -46 0 -62Z");
        canvas.Silhouette(shield, Palette.Ink, 20);
        canvas.Fill(shield, Fill.Down(-62, 66, "#F0566A", "#B02440"));
        canvas.Fill(Shape.Rounded(new Box(-34, -15, 68, 24), 7), Ivory);
    }

    private static void PaintSelected(Canvas canvas)
    {
        var arrow = Shape.Polygon((-24, -58), (24, -58), (24, -4), (54, -4), (0, 62), (-54, -4), (-24, -4));
        canvas.Silhouette(arrow, Palette.Ink, 20);
        canvas.Fill(arrow, Fill.Down(-58, 62, "#FFF0BF", "#FFD065", "#F0A435"));
    }
}
