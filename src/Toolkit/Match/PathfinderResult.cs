namespace Fennow.Toolkit.Match;

/// <summary>A path together with whether it gets where it was meant to.</summary>
public sealed class PathfinderResult
{
    public List<int> Path { get; init; } = [];

    public bool ReachedDestination { get; init; }

    public int ClosestReachableTileToDestination { get; init; } = -1;
}
