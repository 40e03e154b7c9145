using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>An entity is placed on a tile.</summary>
[MessagePackObject]
public sealed class TeleportCommandDto : BaseCommandDto
{
    [Key(1)] public EntityId entityId;
    [Key(2)] public int tileId;
}
