using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>Searches the way between two tiles, one search at a time. It allocates nothing but the tiles of its answer.</summary>
internal sealed class AStarSearch(Grid grid, Corners corners)
{
    /// <summary>Added to the estimate of a guarded tile: the detour that is worth avoiding it.</summary>
    private const float DangerPenalty = 6;

    private readonly AStarNode[] nodes =
        [.. Enumerable.Range(0, grid.TileCount).Select(index => new AStarNode(index, grid.GetGridPositionFromIndex(index)))];

    private readonly List<AStarNode> openList = new(grid.TileCount);

    /// <summary>Begins a new search that may use no tile yet.</summary>
    public void Reset()
    {
        openList.Clear();
        foreach (var node in nodes)
        {
            node.IsAllowed = node.IsOpen = false;
            node.Cost = float.PositiveInfinity;
            node.ParentNode = null;
        }
    }

    public void Allow(int tile) => nodes[tile].IsAllowed = true;

    /// <summary>The tiles from the start to the destination, or to the nearest tile where the mover can get and stand.</summary>
    public int[] Run(int from, int to, IReadOnlyList<Point> movePattern, in Mover mover)
    {
        var (start, destination) = (nodes[from], nodes[to]);
        var order = new TileDistanceComparer(start.Position);
        destination.IsAllowed &= mover.CanStandOn(to);
        start.Cost = 0;
        start.Heuristic = Heuristic(start, destination);
        openList.Add(start);

        var nearest = start;
        while (openList.Count > 0)
        {
            var node = TakeFirst(order);
            if (node == destination)
            {
                return ComputePath(node);
            }

            if (OpenSurroundingTiles(node, destination, movePattern, mover) is { } reached && reached.Heuristic < nearest.Heuristic)
            {
                nearest = reached;
            }
        }

        return ComputePath(nearest);
    }

    /// <summary>A diagonal counts 1.4 here although it costs one step: that keeps paths near the straight line.</summary>
    private static float Heuristic(AStarNode node, AStarNode destination)
    {
        var dx = Math.Abs(node.Position.x - destination.Position.x);
        var dy = Math.Abs(node.Position.y - destination.Position.y);
        return dx + dy + Math.Min(dx, dy) * -0.6f;
    }

    private static int[] ComputePath(AStarNode end)
    {
        var length = 0;
        for (var node = end; node is not null; node = node.ParentNode)
        {
            length++;
        }

        var tiles = new int[length];
        for (var node = end; node is not null; node = node.ParentNode)
        {
            tiles[--length] = node.NodeIndex;
        }

        return tiles;
    }

    // Sorted by insertion: equal tiles keep their order on every machine, and all but the newest are in place already.
    private AStarNode TakeFirst(TileDistanceComparer order)
    {
        for (var i = 1; i < openList.Count; i++)
        {
            for (var place = i; place > 0 && order.Compare(openList[place - 1], openList[place]) > 0; place--)
            {
                (openList[place - 1], openList[place]) = (openList[place], openList[place - 1]);
            }
        }

        var first = openList[0];
        openList.RemoveAt(0);
        first.IsOpen = false;
        return first;
    }

    /// <returns>Of the tiles that it reached and where a move may end, the nearest to the destination; of equals the last.</returns>
    private AStarNode? OpenSurroundingTiles(AStarNode parent, AStarNode destination, IReadOnlyList<Point> movePattern, in Mover mover)
    {
        AStarNode? nearest = null;
        var cost = parent.Cost + 1;
        for (var i = 0; i < movePattern.Count; i++)
        {
            var offset = movePattern[i];
            var tile = grid.FindIndex(parent.Position.x + offset.x, parent.Position.y + offset.y);
            if (tile == Grid.OffBoard
                || nodes[tile] is not { IsAllowed: true } node
                || node.Cost <= cost
                || !corners.AllowStep(parent.Position, node.Position, mover))
            {
                continue;
            }

            node.Cost = cost;
            node.ParentNode = parent;
            node.Heuristic = Heuristic(node, destination) + (mover.IsOpponentGuardingTile(tile) ? DangerPenalty : 0);
            if (!node.IsOpen)
            {
                node.IsOpen = true;
                openList.Add(node);
            }

            if (mover.CanStandOn(tile) && (nearest is null || node.Heuristic <= nearest.Heuristic))
            {
                nearest = node;
            }
        }

        return nearest;
    }
}
