using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board;

/// <summary>A piece that a map puts on a tile.</summary>
public sealed class TileContentEntry
{
    public EntityDefinitionId Id { get; init; } = EntityDefinitionId.Invalid;

    public EBoardOrientation Orientation { get; init; }
}
