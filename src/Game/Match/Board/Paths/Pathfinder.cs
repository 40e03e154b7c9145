using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>
/// Answers how a piece gets from one tile of a board to another: paths, reach, straight lines and sight. A path tells
/// where it is interrupted: the first tile on which the opponent's guard or trap stops the piece.
/// </summary>
public sealed class Pathfinder
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IGridModule gridModule;
    private readonly Grid grid;
    private readonly Corners corners;
    private readonly AStarSearch search;
    private readonly ReachSearch reach;

    public Pathfinder(IGridModule gridModule, Grid grid)
    {
        this.gridModule = gridModule;
        this.grid = grid;
        corners = new Corners(gridModule, grid);
        search = new AStarSearch(grid, corners);
        reach = new ReachSearch(grid, corners);
    }

    /// <summary>The path to a tile; where the mover cannot get there or stand there, to the nearest tile where it can.</summary>
    /// <param name="range">Does not limit the path's length: see <paramref name="moveCandidate"/>.</param>
    /// <param name="moveCandidate">
    /// The only tiles to use, as <see cref="GetTilesAccessibleFrom"/> gives them. That leaves out what the mover can only
    /// pass, so such tiles are used too, as far as they lie within its range.
    /// </param>
    /// <param name="tryToAvoidDanger">Never enter a guard zone; otherwise only when the way round is long.</param>
    public TilePath Pathfind(
        int from, int to, IReadOnlyList<Point> movePattern, int range, EntityId moverId, IReadOnlyList<int>? moveCandidate, bool tryToAvoidDanger)
    {
        if (from == to)
        {
            return TilePath.Empty;
        }

        var mover = MoverOf(moverId);
        search.Reset();
        for (var tile = 0; tile < grid.TileCount; tile++)
        {
            if (moveCandidate is null || (!mover.CanStandOn(tile) && grid.IsWithin(range, mover.Tile, tile)))
            {
                Offer(tile);
            }
        }

        for (var i = 0; i < moveCandidate?.Count; i++)
        {
            Offer(moveCandidate[i]);
        }

        // Nobody is stopped on a tile that it only passes.
        return ComputePathInterruption(
            search.Run(from, to, movePattern, mover), mover, static (mover, tile) => mover.IsStoppedOn(tile) && mover.CanStandOn(tile));

        void Offer(int tile)
        {
            if (mover.IsNodeValid(tile) && !(tryToAvoidDanger && mover.IsOpponentGuardingTile(tile)))
            {
                search.Allow(tile);
            }
        }
    }

    /// <summary>The path with the fewest tiles to any of the destinations; of equal ones, that which ends nearest.</summary>
    public TilePath FindQuickestPath(int origin, int range, EntityId moverId, IReadOnlyList<Point> movePattern, IReadOnlyList<int> destinations) =>
        destinations.Reverse()
            .Select(destination => Pathfind(origin, destination, movePattern, range, moverId, moveCandidate: null, tryToAvoidDanger: false))
            .MinBy(path => (path.Length, path.Length == 0 ? 0 : GetDistanceBetweenTiles(origin, path.Tiles[^1])))
        ?? TilePath.Empty;

    /// <summary>
    /// The tiles on which a move may end, its start among them. The range is half the side of a square around the start,
    /// not a number of steps.
    /// </summary>
    public List<int> GetTilesAccessibleFrom(int start, int range, EntityId moverId, GridPattern pattern, EBoardOrientation orientation) =>
        range <= 0 ? [] : reach.Run(start, range, pattern.GetGridPattern(orientation), MoverOf(moverId));

    /// <summary>The straight line between two tiles, for whoever is pushed along it. A piece in the way interrupts it too.</summary>
    public TilePath GetLinePathToTile(int from, int to, EntityId moverId) => LinePath(PositionOf(from), PositionOf(to), moverId);

    /// <summary>The line from <paramref name="to"/> on, away from <paramref name="from"/>, as far as the board goes.</summary>
    public TilePath GetOppositeLinePathToTile(int from, int to, int numberOfTiles, EntityId moverId)
    {
        var (behind, start) = (PositionOf(from), PositionOf(to));
        var end = new Point(start.x + numberOfTiles * Math.Sign(start.x - behind.x), start.y + numberOfTiles * Math.Sign(start.y - behind.y));
        return LinePath(start, end, moverId);
    }

    /// <summary>Only obstacles hide, also those on the two tiles themselves.</summary>
    public bool HasLineOfSight(int from, int to, EntityId source)
    {
        var viewer = MoverOf(source);
        return viewer.CanSeeThroughTile(from) && IsLineOpen(from, to, viewer, viewer, static (viewer, tile) => viewer.CanSeeThroughTile(tile));
    }

    /// <summary>Whether nothing is in the mover's way on the straight line, and nothing at all stands at its end.</summary>
    public bool IsDirectEmptyLine(int from, int to, EntityId moverId)
    {
        var mover = MoverOf(moverId);
        return IsLineOpen(from, to, mover, mover with { Bypass = EGridFlag.Empty }, static (mover, tile) => mover.IsNodeEmpty(tile));
    }

    /// <summary>The square of the distance.</summary>
    public float GetDistanceBetweenTiles(int t1, int t2) => TileDistanceComparer.SquaredDistance(PositionOf(t1), PositionOf(t2));

    /// <summary>As a king walks over an empty board: a diagonal step counts as one.</summary>
    public int StepsBetween(int firstTile, int secondTile)
    {
        var (first, second) = (PositionOf(firstTile), PositionOf(secondTile));
        return Math.Max(Math.Abs(first.x - second.x), Math.Abs(first.y - second.y));
    }

    private static TilePath ComputePathInterruption(int[] tiles, in Mover mover, Func<Mover, int, bool> interrupts)
    {
        for (var i = 1; i < tiles.Length; i++)
        {
            if (interrupts(mover, tiles[i]))
            {
                return new TilePath(tiles, interruptedAt: i);
            }
        }

        return new TilePath(tiles);
    }

    private Mover MoverOf(EntityId id)
    {
        if (id == EntityId.Invalid)
        {
            return new Mover(grid, Grid.OffBoard, EGridFlag.Empty, EGridFlag.Empty, EGridFlag.Empty);
        }

        var owner = entityModule.GetEntity(id).OwnerId;
        var bypass = gridModule.FlagBypass.GetGridBypassFlag(id);
        var guards = gridModule.GetTeamFlag(EGridFlag.Guard_Team0, EEntitySide.Enemy, owner);
        var traps = gridModule.GetTeamFlag(EGridFlag.Trap_Team0, EEntitySide.Enemy, owner);
        // A spell may outlive its caster, and still looks along lines.
        var tile = gridModule.IsOnBoard(id) ? gridModule.GetEntityTile(id) : Grid.OffBoard;
        return new Mover(grid, tile, bypass, guards, (guards | traps) & ~bypass);
    }

    private Point PositionOf(int tile) => grid.GetGridPositionFromIndex(tile);

    private bool IsLineOpen(int from, int to, Mover onTheWay, Mover atTheEnd, Func<Mover, int, bool> isOpen)
    {
        var line = Line(PositionOf(from), PositionOf(to));
        for (var i = 1; i < line.Count; i++)
        {
            var mover = i == line.Count - 1 ? atTheEnd : onTheWay;
            if (!isOpen(mover, line[i]) || !corners.Allow(PositionOf(line[i - 1]), PositionOf(line[i]), mover, isOpen))
            {
                return false;
            }
        }

        return true;
    }

    private TilePath LinePath(Point from, Point to, EntityId moverId) =>
        ComputePathInterruption([.. Line(from, to)], MoverOf(moverId), static (mover, tile) => mover.IsStoppedOn(tile) || !mover.IsNodeValid(tile));

    /// <summary>In whole numbers, as both clients must get the same. It steps diagonally only right through a corner.</summary>
    private List<int> Line(Point from, Point to)
    {
        var (dx, dy) = (Math.Abs(to.x - from.x), Math.Abs(to.y - from.y));
        var (x, y) = from;
        var error = dx - dy;
        List<int> tiles = [];
        while (grid.FindIndex(x, y) is var tile and not Grid.OffBoard)
        {
            tiles.Add(tile);
            if (new Point(x, y) == to)
            {
                break;
            }

            var (goesAcross, goesUp) = (error >= 0, error <= 0);
            if (goesAcross)
            {
                x += Math.Sign(to.x - from.x);
                error -= 2 * dy;
            }

            if (goesUp)
            {
                y += Math.Sign(to.y - from.y);
                error += 2 * dx;
            }
        }

        return tiles;
    }
}
