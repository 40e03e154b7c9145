/*
 * Travels as a MessagePack array whose slots follow the Key numbers, so renumbering a field
 * changes what readers find in it.
 */
using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>An entity on the board, complete.</summary>
[MessagePackObject]
public sealed class EntityInfo
{
    [Key(0)] public EntityDefinitionId definitionId;
    [Key(1)] public ushort tile;
    [Key(2)] public byte orientation;
    [Key(3)] public EntityId id;
    [Key(4)] public PlayerId owner;
    [Key(5)] public short health;
    [Key(6)] public bool visibleToOpponent;
    [Key(7)] public int turnCreated;
    /// <summary>
    /// Flags: Move and Combat together are 12. None is 1, so an unset 0 is not None.
    /// </summary>
    [Key(8)] public EPlayerActionType availableActions;
    [Key(9)] public sbyte level;
    [Key(10)] public EEntityType type;

    /// <summary>Every tile that the entity covers.</summary>
    [Key(11)] public ushort[]? tiles;
}
