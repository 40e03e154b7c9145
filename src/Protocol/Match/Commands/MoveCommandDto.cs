using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>An entity walks along a path.</summary>
[MessagePackObject]
public sealed class MoveCommandDto : BaseCommandDto
{
    [Key(1)] public EntityId entityId;
    [Key(2)] public TilePath? path;
}
