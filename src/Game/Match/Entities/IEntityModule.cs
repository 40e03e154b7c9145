using Fennow.Engine.Tasks;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities;

/// <summary>
/// Knows the pieces of the match: heroes, hirelings, traps, collectibles, portals and blockers. Whatever it lists is in
/// the room's order, so the same on both clients. A piece gets its record, its figure and its tile in one step and
/// loses them in one.
/// </summary>
public interface IEntityModule : IBaseGameplayModule
{
    /// <summary>Tells which piece was selected before and which one is now, each invalid for none.</summary>
    event Action<EntityId, EntityId>? SelectionChanged;

    /// <summary>Forgets its listeners at the end of each match.</summary>
    ISpawnListener SpawnListener { get; }

    /// <summary>All pieces, without a copy: go through it by index, and do not wait or remove a piece meanwhile.</summary>
    IReadOnlyList<Entity> Entities { get; }

    /// <summary>Invalid while nothing is selected.</summary>
    EntityId SelectedEntityId { get; }

    /// <summary>Whether a resynchronisation is bringing the pieces in step with the room just now.</summary>
    bool IsResyncing { get; }

    /// <summary>The one object that runs a rule for all pieces. There are none before the module is initialised.</summary>
    T EntitySystem<T>()
        where T : class;

    /// <summary><see cref="Entity.None"/> for an unknown identifier.</summary>
    Entity GetEntity(EntityId id);

    List<Entity> GetEntities(EntityFilter filter);

    /// <summary>The pieces that the validation accepts, seen from the player.</summary>
    List<Entity> GetEntities(PlayerId sourceOwner, TargetValidationBlock validation);

    List<EntityId> GetEntityIds(EntityFilter filter);

    List<Entity> GetEntitiesForOwner(PlayerId owner);

    List<EntityId> GetEntitiesIdForOwner(PlayerId owner);

    /// <summary><see cref="Entity.None"/> when the player has none.</summary>
    Entity GetPlayerHero(PlayerId owner);

    /// <summary>The owner; invalid for an unknown identifier.</summary>
    PlayerId GetPlayerId(EntityId id);

    EntityInstance? GetEntityInstance(EntityId id);

    /// <summary>The attack of this time of day, unless it is overridden; invalid for what is no unit.</summary>
    /// <param name="afterMove">Asks for the one that it will have when it has moved.</param>
    SpellId GetEntityBasicAttack(EntityId id, bool isRanged, bool afterMove = false);

    /// <summary>A flyer walks while it stands in an enemy's guard zone.</summary>
    EMovementType GetEntityMovementType(EntityId id);

    /// <summary>An invalid spell takes the override back.</summary>
    /// <param name="untilMove">Whoever sets it takes it back when the unit moves.</param>
    void SetBasicAttackOverride(EntityId id, SpellId melee, SpellId ranged, bool untilMove = false);

    /// <summary><see cref="EMovementType.NONE"/> takes the override back.</summary>
    void SetMovementTypeOverride(EntityId id, EMovementType movementType);

    /// <summary>Selects a piece. The selected one again, or an invalid identifier, leaves nothing selected.</summary>
    void UpdateSelectedEntity(EntityId id);

    /// <summary>Scrolls the camera to a piece.</summary>
    FrameTask? FocusOnEntity(EntityId id);

    /// <summary>An identifier for a create-entity command. Only the speaker takes one.</summary>
    EntityId CreateEntityId();

    /// <summary>Brings the pieces into the match one after the other; each enters its tile. One that is there already is passed over.</summary>
    FrameTask SpawnEntity(IReadOnlyList<EntityInfo> infos);

    /// <inheritdoc cref="SpawnEntity(IReadOnlyList{EntityInfo})"/>
    FrameTask SpawnEntity(EntityInfo info);

    /// <summary>
    /// Takes a piece out of this client's match and tells the room nothing: it is the last step of a destroy-entity
    /// command, which <see cref="Systems.EntityDestroyedEntitySystem.DestroyEntity"/> sends.
    /// </summary>
    void RemoveEntity(EntityId id);
}
