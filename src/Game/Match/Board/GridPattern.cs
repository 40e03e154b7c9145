using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>A shape of tiles around an origin, drawn facing up.</summary>
public sealed class GridPattern
{
    public IReadOnlyList<Point> TileOffsetFromOrigin { get; init; } = [];

    /// <summary>The range told to the player.</summary>
    public int RangeInfo { get; init; }

    /// <summary>Told to the player for shoves.</summary>
    public bool UseDiagonals { get; init; }

    public IReadOnlyList<GridPatternVariant> Variants { get; init; } = [];
}
