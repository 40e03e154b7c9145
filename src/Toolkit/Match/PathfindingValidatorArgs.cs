using Fennow.Protocol.Match;

namespace Fennow.Toolkit.Match;

/// <summary>The rules to which a submitted path is held on a board of this width.</summary>
public sealed record PathfindingValidatorArgs(int Width)
{
    /// <summary>The most steps.</summary>
    public int Range { get; init; } = 6;

    /// <summary>What a step may add to the index of a tile.</summary>
    public IReadOnlyList<int> MovePatternOffsets { get; init; } = [0, -1, 1, Width, Width + 1, Width - 1, -Width, 1 - Width, -Width - 1];

    public bool IgnoreCollision { get; init; }

    public EGridFlag BlockingGuardFlag { get; init; } = EGridFlag.Guard_Team0;

    public bool IgnoreGuard { get; init; }

    public bool IgnoreTrap { get; init; }
}
