using System.Collections.Immutable;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>One outlined zone. Each quarter of each tile shows the piece of edge that its neighbours call for.</summary>
public sealed class GridZoneHighlight : Component
{
    private static readonly ImmutableArray<Point> quarters = [new(-1, 1), new(1, 1), new(-1, -1), new(1, -1)];

    private readonly HashSet<Point> toHighlight = [];

    public required MeshRenderer MeshFilter { get; set; }

    public void SetTilesToHighlight(IEnumerable<Point> tiles, IGridModule gridModule, float tileSize, bool flipped)
    {
        toHighlight.UnionWith(tiles);
        var squares = new SquareMesh();
        foreach (var tile in toHighlight)
        {
            foreach (var quarter in quarters)
            {
                var centre = gridModule.GridToWorld(tile) + new Vector3(quarter.x, 0, quarter.y) * (tileSize / 4);
                squares.AddFlat(centre, tileSize / 2, PieceOf(tile, quarter, flipped));
            }
        }

        MeshFilter.Mesh = squares.Build();
    }

    /// <param name="quarter">As the player sees it, which on a flipped board is against the grid's axes.</param>
    private Rect PieceOf(Point tile, Point quarter, bool flipped)
    {
        var (x, y) = flipped ? new Point(tile.x - quarter.x, tile.y - quarter.y) : new Point(tile.x + quarter.x, tile.y + quarter.y);
        var (vertical, horizontal) = (toHighlight.Contains(new Point(tile.x, y)), toHighlight.Contains(new Point(x, tile.y)));
        return (vertical, horizontal) switch
        {
            (false, false) => OutlineTexture.Area(OutlineTexture.OuterCorner(quarter)),
            (true, false) => OutlineTexture.Area(OutlineTexture.Border(quarter with { y = 0 })),
            (false, true) => OutlineTexture.Area(OutlineTexture.Border(quarter with { x = 0 })),
            _ => toHighlight.Contains(new Point(x, y)) ? OutlineTexture.Inside : OutlineTexture.Area(OutlineTexture.InnerCorner(quarter)),
        };
    }
}
