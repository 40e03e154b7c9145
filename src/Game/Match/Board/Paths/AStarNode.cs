using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>What the running search knows of one tile.</summary>
internal sealed class AStarNode(int nodeIndex, Point position)
{
    public int NodeIndex => nodeIndex;

    public Point Position => position;

    /// <summary>Whether the search may use the tile at all.</summary>
    public bool IsAllowed { get; set; }

    public bool IsOpen { get; set; }

    /// <summary>Steps from the start; infinite until it is reached.</summary>
    public float Cost { get; set; }

    /// <summary>The estimate of the rest, danger included.</summary>
    public float Heuristic { get; set; }

    public float CostToDestination => Cost + Heuristic;

    public AStarNode? ParentNode { get; set; }
}
