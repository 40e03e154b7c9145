using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Tells whether a piece may leave its tile.</summary>
public sealed class CanMoveEntitySystem
{
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();

    /// <param name="ignoreNonRoot">For a piece that is moved by others: what forbids it to move does not count.</param>
    public bool CanMove(EntityId id, bool ignoreNonRoot) => ignoreNonRoot || !statusModule.HasRestriction(id, EStatusRestriction.NoMove);
}
