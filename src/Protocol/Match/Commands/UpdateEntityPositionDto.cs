using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Reports where an entity stands after a move.</summary>
[MessagePackObject]
public sealed class UpdateEntityPositionDto : BaseCommandDto
{
    [Key(1)] public EntityId id;
    [Key(2)] public ushort tile;
}
