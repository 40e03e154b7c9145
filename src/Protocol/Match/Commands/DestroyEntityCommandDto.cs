using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Entities died.</summary>
[MessagePackObject]
public sealed class DestroyEntityCommandDto : BaseCommandDto
{
    [Key(1)] public EntityId[]? ids;
}
