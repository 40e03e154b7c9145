using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>The shape of a pattern that faces one direction, where turning it does not give the wanted one.</summary>
public sealed class GridPatternVariant
{
    public EBoardOrientation Orientation { get; init; }

    public IReadOnlyList<Point> TileOffsetFromOrigin { get; init; } = [];
}
