using System.Collections.Immutable;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>One outlined zone. Each quarter of each tile shows the piece of edge that its neighbours call for.</summary>
/// <remarks>Within that edge, each tile has a mark of its own, unless the <see cref="GridHighlight"/> gives the tile to another zone.</remarks>
public sealed class GridZoneHighlight : Component
{
    private static readonly ImmutableArray<Point> quarters = [new(-1, 1), new(1, 1), new(-1, -1), new(1, -1)];

    private readonly HashSet<Point> toHighlight = [];

    public required MeshRenderer MeshFilter { get; set; }

    /// <summary>Draws its texture once on each tile.</summary>
    public required MeshRenderer TileMarks { get; set; }

    /// <summary>Whether its marks give way to those of every other zone, also of one that was shown before.</summary>
    public bool IsBackground { get; set; }

    /// <summary>In which it shines by night, when it would sink into the dark ground; clear for one that stands out as it is.</summary>
    public Color NightLight { get; set; }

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

    /// <summary>Marks those of its tiles that are not yet among the marked ones, and adds them there.</summary>
    internal void MarkTiles(HashSet<Point> marked, IGridModule gridModule, float tileSize)
    {
        var squares = new SquareMesh();
        foreach (var tile in toHighlight.Where(marked.Add))
        {
            squares.AddFlat(gridModule.GridToWorld(tile), tileSize, new Rect(0, 0, 1, 1));
        }

        TileMarks.Mesh = squares.Build();
    }

    protected override void OnCreated()
    {
        var clock = GamePlayEngine.Module<IClockModule>();
        Shine(clock.EffectiveState);
        Subscribe(Shine, clock.ClockCycleUpdate);
    }

    private void Shine(IClockState clock)
    {
        var shines = clock.IsNight && NightLight.A > 0;
        MeshFilter.Blend = TileMarks.Blend = shines ? Blend.Glow : Blend.Alpha;
        MeshFilter.Color = TileMarks.Color = shines ? NightLight : Color.White;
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
