using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The actions left to an entity.</summary>
[MessagePackObject]
public sealed class EntityActionsDto
{
    [Key(0)] public EntityId id;
    [Key(1)] public EPlayerActionType availableActions;
}
