using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Match;
using Rect = Fennow.Engine.UI.Rect;

namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>The arrow along a path: a golden ribbon in pieces of one tile, its start and its head.</summary>
internal static class PathPainter
{
    private const float Tile = 160;
    private const float Ribbon = 30;
    private const float Outline = 7;

    /// <summary>How far from the tile's middle a bend begins. Farther out the ribbon is straight and meets the next piece.</summary>
    private const float Bend = 0.42f * Tile;

    private static readonly HexColor gold = "#FFD065";

    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        new("board/path", PathTexture.Columns * Tile, PathTexture.Rows * Tile, PaintPieces) { Scale = 1 },
        new("board/path-start", Tile, Tile, PaintStart) { Scale = 1 },
        new("board/path-head", Tile, Tile, PaintHead) { Scale = 1 },
    ];

    private static void PaintPieces(Canvas canvas, Box box)
    {
        foreach (var piece in PathTexture.AvailableTiles)
        {
            var ends = PathTexture.StepsOf(piece.Directions);
            PaintRibbon(canvas, box, piece.Uvs, CourseOf(DirectionOf(ends[0]), DirectionOf(ends[1])));
        }

        foreach (var patch in PathTexture.Patches)
        {
            var (x, y) = PathTexture.StepsOf(patch.Corner)[0];
            PaintRibbon(canvas, box, patch.Uvs, Shape.Line((x * Tile, 0), (0, -y * Tile)));
        }
    }

    /// <summary>The last tile shows what lies on it, so the ribbon ends at its edge. On the first one the start fills the gap.</summary>
    private static Shape CourseOf(Vector2 from, Vector2 to) => Shape.Parse(to == Vector2.Zero
        ? $"M{At(from * Tile)}L{At(from * Tile / 2)}"
        : $"M{At(from * Tile)}L{At(from * Bend)}Q0 0 {At(to * Bend)}L{At(to * Tile)}");

    private static void PaintRibbon(Canvas canvas, Box texture, Rect cell, Shape course) =>
        canvas.Moved(cell.Center.X * texture.Width, (1 - cell.Center.Y) * texture.Height, 1, () =>
            canvas.Inside(Shape.Rectangle(new Box(-Tile / 2, -Tile / 2, Tile, Tile)), () =>
            {
                canvas.Line(course, Palette.Ink, Ribbon + 2 * Outline);
                canvas.Line(course, gold, Ribbon);
            }));

    /// <summary>Leads up, to the tile's edge.</summary>
    private static void PaintStart(Canvas canvas, Box box)
    {
        var disc = Shape.Circle(box.CentreX, box.CentreY, Ribbon * 0.9f);
        var stem = Shape.Line((box.CentreX, box.CentreY), (box.CentreX, 0));
        canvas.Inside(Shape.Rectangle(box), () =>
        {
            canvas.Silhouette(disc, Palette.Ink, 2 * Outline);
            canvas.Line(stem, Palette.Ink, Ribbon + 2 * Outline);
            canvas.Line(stem, gold, Ribbon);
            canvas.Fill(disc, gold);
        });
    }

    /// <summary>Points up. Its outline is open where the ribbon comes in.</summary>
    private static void PaintHead(Canvas canvas, Box box) => canvas.Moved(box.CentreX, box.CentreY, 1, () =>
    {
        const float back = 14;
        var head = Shape.Polygon((0, -40), (42, back + 6), (Ribbon / 2, back), (-Ribbon / 2, back), (-42, back + 6));
        canvas.Silhouette(head, Palette.Ink, 2 * Outline);
        canvas.Fill(head, gold);
        canvas.Fill(Shape.Rectangle(new Box(-Ribbon / 2, 0, Ribbon, back + Outline + 3)), gold);
    });

    private static Vector2 DirectionOf(Point step) => step == default ? Vector2.Zero : Vector2.Normalize(new Vector2(step.x, -step.y));

    private static string At(Vector2 point) => $"{point.X:0.##} {point.Y:0.##}";
}
