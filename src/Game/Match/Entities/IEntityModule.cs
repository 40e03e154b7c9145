using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities;

/// <summary>Knows the pieces of the match: heroes, hirelings, traps, collectibles, portals and blockers.</summary>
public interface IEntityModule : IBaseGameplayModule
{
    /// <summary>Forgets its listeners at the end of each match.</summary>
    ISpawnListener SpawnListener { get; }

    T EntitySystem<T>()
        where T : class;

    /// <summary><see cref="Entity.None"/> for an unknown identifier.</summary>
    Entity GetEntity(EntityId id);

    EntityInstance? GetEntityInstance(EntityId id);

    EMovementType GetEntityMovementType(EntityId id);
}
