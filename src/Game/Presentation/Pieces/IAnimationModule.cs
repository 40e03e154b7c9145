using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Lets the pieces move their limbs.</summary>
public interface IAnimationModule : IBaseGameplayModule
{
    /// <summary>Nothing happens for a piece that is gone, hidden or has no clips.</summary>
    AnimationInstance? PlayAnim(EntityId entityId, AnimId animId);

    /// <summary>Gives a hit its weight: both stand still for a moment, the target lights up and is knocked back, and a heavy one shakes the camera.</summary>
    void PlayHit(EntityId source, EntityId target, int damage);

    /// <summary>Of the look that the piece shows now.</summary>
    EntityAnimation? GetEntityAnimation(EntityId entityId);
}
