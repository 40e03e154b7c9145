using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Tells whether a piece may leave its tile.</summary>
public abstract class CanMoveEntitySystem
{
    /// <param name="ignoreNonRoot">For a piece that is moved by others: what forbids it to move does not count.</param>
    public abstract bool CanMove(EntityId id, bool ignoreNonRoot);
}
