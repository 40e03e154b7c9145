/*
 * Makes each pattern a list of offsets from its origin, either drawn in a picture or computed as a
 * disc from a radius. A picture takes precedence over the disc. A second picture, drawn facing up
 * and right, is rotated into one variant for each diagonal. Every list goes through Listed, which
 * fixes the order of the tiles.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Makes patterns from radii and diagrams. Their tiles are listed from the origin outwards.</summary>
internal static class PatternSheet
{
    /// <summary>How the diagram that faces up and right is turned to face each diagonal.</summary>
    private static readonly (EBoardOrientation Facing, EBoardOrientation Turn)[] diagonals =
    [
        (EBoardOrientation.UP_RIGHT, EBoardOrientation.UP),
        (EBoardOrientation.UP_LEFT, EBoardOrientation.LEFT),
        (EBoardOrientation.DOWN_LEFT, EBoardOrientation.DOWN),
        (EBoardOrientation.DOWN_RIGHT, EBoardOrientation.RIGHT),
    ];

    public static void AddTo(DefinitionSet set)
    {
        foreach (var (name, row) in set.Folder.Rows("patterns"))
        {
            var disc = set.Folder.Read<Disc>(row.Only("radius", "withOrigin")) ?? new Disc(0, false);
            var tiles = row["picture"] is { } diagram ? Drawn(diagram, set.Folder) : disc.Tiles();
            var variants = row["diagonalPicture"] is { } diagonal ? Turned(Drawn(diagonal, set.Folder)) : null;
            // The radius is kept as the range even when a picture gives the tiles; SpellSheet
            // shows an area on a card only where the range is above 0.
            var made = Node.Of(row.Origin, new { RangeInfo = disc.Radius, TileOffsetFromOrigin = Listed(tiles), Variants = variants });
            // The remaining fields of the row are laid over the computed ones.
            set.Patterns.Add(name, made.With(row.Without("radius", "withOrigin", "picture", "diagonalPicture")));
        }
    }

    private static Point[] Drawn(Node lines, DefinitionFolder folder)
    {
        var tiles = new TileDiagram(lines, folder).Marks.Tiles;
        // Everything but # must come down to one single mark, the origin; none, two or a foreign
        // mark is a fault and gives an empty pattern.
        if (tiles.Where(tile => tile.Mark != '#').ToArray() is not [{ Mark: 'o' or 'O' } origin])
        {
            folder.Findings.Add(lines.Origin.Fault("This is no shape around one origin.", "Draw one o or O, and besides it only # and dots."));
            return [];
        }

        // A capital O belongs to the pattern as offset 0, 0, a small o does not. With the origin
        // at 2, 2, a # at 3, 1 becomes 1, -1.
        return [.. tiles.Where(tile => tile.Mark != 'o').Select(tile => new Point(tile.X - origin.X, tile.Y - origin.Y))];
    }

    private static IEnumerable<object> Turned(Point[] tiles) => diagonals.Select(diagonal =>
        new { Orientation = diagonal.Facing, TileOffsetFromOrigin = Listed(GridPattern.RotateGridPattern(tiles, diagonal.Turn)) });

    /// <summary>
    /// Equal distances are ordered by x, then y, so the result does not depend on how the tiles
    /// were found.
    /// </summary>
    private static int[][] Listed(IEnumerable<Point> tiles) =>
        [.. tiles.OrderBy(tile => (SquareOfDistance(tile), tile.x, tile.y)).Select(tile => new[] { tile.x, tile.y })];

    private static int SquareOfDistance(Point tile) => (tile.x * tile.x) + (tile.y * tile.y);

    /// <summary>A round pattern.</summary>
    private sealed record Disc(int Radius, bool WithOrigin)
    {
        /// <summary>The tiles whose middle is less than half a tile beyond the radius, so that radius 1 holds the diagonals.</summary>
        public Point[] Tiles()
        {
            // Radius 1 spans -1 to 1. A negative radius gives no tiles, where Range would throw on
            // a negative count.
            var span = Enumerable.Range(-Radius, Math.Max(0, (2 * Radius) + 1)).ToArray();
            // (r + ½)² is r(r + 1) + ¼, and squares of distances are whole, so no fractions are
            // needed. Radius 2 allows up to 6: 2, 1 with 5 is in, 2, 2 with 8 is out.
            return [.. span.SelectMany(x => span.Select(y => new Point(x, y)))
                .Where(tile => SquareOfDistance(tile) <= Radius * (Radius + 1) && (WithOrigin || tile != default))];
        }
    }
}
