using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Tells whether a piece has hit points left.</summary>
public abstract class IsDeadEntitySystem
{
    public abstract bool IsDead(EntityId id);
}
