using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Lets the pieces move their limbs.</summary>
public interface IAnimationModule : IBaseGameplayModule
{
    /// <summary>Nothing happens for a piece that is gone, hidden or has no clips.</summary>
    void PlayAnim(EntityId entityId, AnimId animId);

    /// <summary>Of the look that the piece shows now.</summary>
    EntityAnimation? GetEntityAnimation(EntityId entityId);
}
