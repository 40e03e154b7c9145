using System.Collections.Immutable;
using Fennow.Engine.UI;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>
/// The layout of the path's texture, for its painter and its mesh. Its cells run row by row from the top left: a piece
/// for each two of the nine directions, then the four patches.
/// </summary>
public static class PathTexture
{
    public const int Columns = 8;
    public const int Rows = 5;

    /// <summary>In the order of the directions' bits.</summary>
    private static readonly ImmutableArray<Point> steps = [new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1), new(0, 1), new(1, 1), new(0, 0)];

    public static IReadOnlyList<PathTile> AvailableTiles { get; } = GenerateTiles();

    public static IReadOnlyList<PathTileDiagonalPatch> Patches { get; } =
    [
        .. new[] { EPathTileDirection.BOTTOM_LEFT, EPathTileDirection.BOTTOM_RIGHT, EPathTileDirection.TOP_LEFT, EPathTileDirection.TOP_RIGHT }
            .Select((corner, i) => new PathTileDiagonalPatch(corner, GenerateUVs(AvailableTiles.Count + i))),
    ];

    /// <summary>A step that is longer than one tile counts as the short one towards the same side or corner.</summary>
    public static EPathTileDirection GetDirection(Point step) =>
        (EPathTileDirection)(1 << steps.IndexOf(new Point(Math.Sign(step.x), Math.Sign(step.y))));

    /// <summary>A step for each of the directions.</summary>
    public static Point[] StepsOf(EPathTileDirection directions) => [.. steps.Where(step => directions.HasFlag(GetDirection(step)))];

    private static PathTile[] GenerateTiles()
    {
        var joins = steps.SelectMany((first, i) => steps.Skip(i + 1).Select(second => GetDirection(first) | GetDirection(second)));
        return [.. joins.Select((directions, cell) => new PathTile(directions, GenerateUVs(cell)))];
    }

    private static Rect GenerateUVs(int cell) => new((float)(cell % Columns) / Columns, 1 - (cell / Columns + 1f) / Rows, 1f / Columns, 1f / Rows);
}
