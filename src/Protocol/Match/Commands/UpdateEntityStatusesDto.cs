using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Reports all statuses of an entity after a change.</summary>
[MessagePackObject]
public sealed class UpdateEntityStatusesDto : BaseCommandDto
{
    [Key(1)] public EntityId id;
    [Key(2)] public StatusInfo[]? statuses;
}
