using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>What marks a single tile: its edge, the cursor, a guard's stopper, the portal in reach, the bases of units, the ring around the selected one, the frame of a target, the signs over the chosen one.</summary>
internal static class MarkPainter
{
    public const float Tile = 160;

    private static readonly HexColor ivory = "#FFF4DC";

    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        Mark("tile", PaintTile), Mark("cursor", PaintCursor), Mark("stopper", PaintStopper), Mark("ring", PaintRing), Mark("open-portal", PaintOpenPortal),
        Mark("base-ally", PaintAllyBase), Mark("base-ally-ready", static canvas => PaintShining(canvas, "#8FE4FF", PaintAllyBase)),
        Mark("base-enemy", PaintEnemyBase), Mark("base-enemy-ready", static canvas => PaintShining(canvas, "#FFB880", PaintEnemyBase)),
        Mark("selected", static canvas => PaintArrow(canvas, "#FFF0BF", "#FFD065", "#F0A435")),
        Mark("aimed", static canvas => PaintArrow(canvas, "#F3E4FF", "#C9A0FF", "#9560E8")),
        Mark("attack", PaintSword), Mark("kill", PaintSkull), Mark("target", PaintTarget),
    ];

    /// <summary>A sprite of one tile, painted around its middle.</summary>
    public static SpriteRecipe Mark(string name, Action<Canvas> paint) =>
        new($"board/{name}", Tile, Tile, (canvas, box) => canvas.Moved(box.CentreX, box.CentreY, 1, () => paint(canvas))) { Scale = 1 };

    /// <summary>Only darkens the joints, so that tiles can be counted on any ground.</summary>
    private static void PaintTile(Canvas canvas)
    {
        var tile = new Box(-Tile / 2, -Tile / 2, Tile, Tile);
        canvas.Fill(Shape.Rectangle(tile).Without(Shape.Rounded(tile.Inset(2.5f), 12)), Palette.Ink, 0.3f);
    }

    private static void PaintCursor(Canvas canvas)
    {
        foreach (var (x, y) in ZoneEdge.Corners)
        {
            var bracket = Shape.Polygon((x * 72, y * 72), (x * 32, y * 72), (x * 32, y * 61), (x * 61, y * 61), (x * 61, y * 32), (x * 72, y * 32));
            canvas.Silhouette(bracket, Palette.Ink, 10);
            canvas.Fill(bracket, ivory);
        }
    }

    /// <summary>Around a figure, whose own colours and outline it has to stand out from.</summary>
    private static void PaintTarget(Canvas canvas)
    {
        foreach (var (x, y) in ZoneEdge.Corners)
        {
            var bracket = Shape.Polygon((x * 72, y * 72), (x * 38, y * 72), (x * 38, y * 60), (x * 60, y * 60), (x * 60, y * 38), (x * 72, y * 38));
            canvas.Silhouette(bracket, Palette.Ink, 10);
            canvas.Fill(bracket, Fill.Down(-72, 72, "#FFF4DC", "#FFB0A0"));
        }
    }

    private static void PaintStopper(Canvas canvas)
    {
        var shield = Shape.Parse("M0 -62Q26 -46 52 -48Q58 34 0 66Q-58 34 -52 -48Q-26 -46 0 -62Z");
        canvas.Silhouette(shield, Palette.Ink, 20);
        canvas.Fill(shield, Fill.Down(-62, 66, "#F0566A", "#B02440"));
        canvas.Fill(Shape.Rounded(new Box(-34, -15, 68, 24), 7), ivory);
    }

    private static void PaintAllyBase(Canvas canvas) => PaintBase(canvas, Shape.Circle(0, 0, 61), "#4FB0FF", "#1F62C8", "#D6EEFF");

    private static void PaintEnemyBase(Canvas canvas) => PaintBase(canvas, Shape.Star(0, 0, 10, 71, 52), "#FF4F5E", "#A81830", "#FFD0C8");

    /// <summary>A little smaller, so that its light has room on the tile, where no figure hides it.</summary>
    private static void PaintShining(Canvas canvas, HexColor light, Action<Canvas> paintBase)
    {
        canvas.Fill(Shape.Circle(0, 0, Tile / 2), Fill.Around(0, 0, Tile / 2, (0.8f, "#FFFFFF"), (0.9f, light), (1, light.At(0))));
        canvas.Moved(0, 0, 0.88f, () => paintBase(canvas));
    }

    /// <summary>A low disc with a lip. A light edge within the ink one keeps its shape clear on any ground.</summary>
    private static void PaintBase(Canvas canvas, Shape shape, HexColor face, HexColor lip, HexColor edge)
    {
        canvas.Moved(0, 3, 1, () => canvas.Silhouette(shape, Palette.Ink, 10));
        canvas.Moved(0, -3, 1, () => canvas.Silhouette(shape, Palette.Ink, 10));
        canvas.Moved(0, 3, 1, () => canvas.Fill(shape, lip));
        canvas.Moved(0, -3, 1, () =>
        {
            canvas.Fill(shape, face);
            canvas.Inside(shape, () => canvas.Line(shape, edge, 9));
        });
    }

    /// <summary>It lies around a base, with four points towards the corners of the tile.</summary>
    private static void PaintRing(Canvas canvas)
    {
        var gold = Fill.Down(-70, 70, "#FFE9A6", "#FFC24A");
        Shape[] parts =
        [
            Shape.Circle(0, 0, 65),
            .. ZoneEdge.Corners.Select(static to => Shape.Polygon((to.x * 62, to.y * 62), (to.x * 28, to.y * 54), (to.x * 54, to.y * 28))),
        ];
        Array.ForEach(parts, part => canvas.Silhouette(part, Palette.Ink, 7));
        Array.ForEach(parts, part => canvas.Fill(part, gold));
    }

    /// <summary>In the jade of all that may be chosen, as wide as a portal's stones.</summary>
    private static void PaintOpenPortal(Canvas canvas)
    {
        var ring = Shape.Circle(0, 0, 63);
        canvas.Line(ring, Palette.Ink, 28);
        canvas.Line(ring, Fill.Down(-72, 72, "#D8FFF2", "#5FE8C0"), 17);
    }

    private static void PaintArrow(Canvas canvas, params HexColor[] downwards)
    {
        var arrow = Shape.Polygon((-24, -58), (24, -58), (24, -4), (54, -4), (0, 62), (-54, -4), (-24, -4));
        canvas.Silhouette(arrow, Palette.Ink, 20);
        canvas.Fill(arrow, Fill.Down(-58, 62, downwards));
    }

    /// <summary>It points down at its target, as the arrows do.</summary>
    private static void PaintSword(Canvas canvas)
    {
        var blade = Shape.Polygon((-17, -22), (17, -22), (17, 42), (0, 66), (-17, 42));
        var hilt = Shape.Polygon((-9, -66), (9, -66), (9, -38), (42, -38), (42, -20), (-42, -20), (-42, -38), (-9, -38));
        canvas.Silhouette(blade, Palette.Ink, 20);
        canvas.Silhouette(hilt, Palette.Ink, 20);
        canvas.Fill(blade, ivory);
        canvas.Fill(hilt, Fill.Down(-66, -20, "#F0566A", "#B02440"));
    }

    private static void PaintSkull(Canvas canvas)
    {
        var skull = Shape.Parse("M0 -60C36 -60 58 -38 58 -6C58 16 46 26 32 32L32 58L-32 58L-32 32C-46 26 -58 16 -58 -6C-58 -38 -36 -60 0 -60Z");
        canvas.Silhouette(skull, Palette.Ink, 20);
        canvas.Fill(skull, ivory);
        canvas.Fill(Shape.Polygon((0, 12), (9, 28), (-9, 28)), Palette.Ink);
        foreach (var x in (float[])[-24, 24])
        {
            canvas.Fill(Shape.Circle(x, -4, 16), "#B02440");
            canvas.Fill(Shape.Rectangle(new Box((x / 2) - 3, 40, 6, 18)), Palette.Ink);
        }
    }
}
