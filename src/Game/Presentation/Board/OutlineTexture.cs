using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>
/// The layout of a zone's texture, for its painter and its mesh: 4 × 4 cells counted from the bottom left, each a
/// quarter of a tile. Corners and sides are named by the direction in which they lie from the tile's middle.
/// </summary>
public static class OutlineTexture
{
    public const int Cells = 4;

    /// <summary>The fraction of a cell on each side that is painted but not shown, so that no neighbour bleeds in.</summary>
    public const float Gutter = 1 / 16f;

    /// <summary>The piece for a quarter that no edge touches.</summary>
    public static Rect Inside => new(0.01f, 0.01f, 0.09f, 0.09f);

    public static Point Border(Point side) => new(side switch { (0, -1) => 0, (-1, 0) => 1, (0, 1) => 2, _ => 3 }, 1);

    public static Point OuterCorner(Point corner) => new(corner.x < 0 ? 0 : 1, corner.y > 0 ? 3 : 2);

    public static Point InnerCorner(Point corner) => new(corner.x > 0 ? 2 : 3, corner.y > 0 ? 2 : 3);

    /// <summary>The part of a cell that is shown.</summary>
    public static Rect Area(Point cell) =>
        new((new Vector2(cell.x, cell.y) + new Vector2(Gutter)) / Cells, new Vector2(1 - 2 * Gutter) / Cells);
}
