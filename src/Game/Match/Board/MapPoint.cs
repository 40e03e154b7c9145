using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board;

/// <summary>A tile that belongs to a side of the board.</summary>
public sealed class MapPoint
{
    public BoardSideId BoardSideId { get; init; } = BoardSideId.Invalid;

    [TileIndex]
    public int TileId { get; init; }
}
