using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities;

/// <summary>What the rules know of one piece. It is handed out as a copy; only the <see cref="IEntityModule"/> changes it.</summary>
/// <param name="Definition">Missing only in <see cref="None"/>.</param>
/// <param name="BaseGridFlags">What it puts on its tiles, already in its owner's team.</param>
public readonly record struct Entity(EntityId Id, EntityDefinitionId DefinitionId, EntityDefinition? Definition, PlayerId OwnerId, EGridFlag BaseGridFlags)
{
    /// <summary>The answer for an unknown identifier.</summary>
    public static Entity None => new(EntityId.Invalid, default, null, PlayerId.Invalid, EGridFlag.Empty);

    /// <summary>Its live stats; names none for a piece that has no stats.</summary>
    public StatsPackId StatsPackId { get; init; }

    public sbyte Level { get; init; }

    /// <summary>Replaces the definition's attack when it is valid.</summary>
    public SpellId MeleeBasicAttackOverride { get; init; } = SpellId.Invalid;

    /// <inheritdoc cref="MeleeBasicAttackOverride"/>
    public SpellId RangedBasicAttackOverride { get; init; } = SpellId.Invalid;

    /// <summary>Whether both overrides last only until it moves.</summary>
    public bool HasAttackOfStandingStill { get; init; }

    /// <summary>What a status forces on it, or <see cref="EMovementType.NONE"/>.</summary>
    public EMovementType MovementTypeOverride { get; init; } = EMovementType.NONE;

    /// <summary>False for <see cref="None"/>.</summary>
    public bool Exists => Definition is not null;

    public EEntityType Type => Definition?.Type ?? EEntityType.None;

    /// <summary>Whether it is a hero or a hireling.</summary>
    public bool IsUnit => Type is EEntityType.Hero or EEntityType.Hireling;

    public EUnitFamily Family => (Definition as CharacterDefinition)?.UnitFamily ?? EUnitFamily.NONE;

    public override string ToString() =>
        $"Entity id: {Id}, definitionId {DefinitionId}, definition {Definition?.GetType().Name}, ownerId {OwnerId}, statsPackId {StatsPackId}";
}
