using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>Which tile a search tries first: the cheaper one, and of two equal ones that farther from the start.</summary>
internal readonly struct TileDistanceComparer(Point origin)
{
    public static int SquaredDistance(Point a, Point b) => (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);

    public int Compare(AStarNode a, AStarNode b) => a.CostToDestination == b.CostToDestination
        ? SquaredDistance(origin, b.Position) - SquaredDistance(origin, a.Position)
        : a.CostToDestination.CompareTo(b.CostToDestination);
}
