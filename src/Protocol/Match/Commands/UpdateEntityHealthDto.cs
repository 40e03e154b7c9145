using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Reports an entity's health after a change.</summary>
[MessagePackObject]
public sealed class UpdateEntityHealthDto : BaseCommandDto
{
    [Key(1)] public EntityId id;
    [Key(2)] public short health;
}
