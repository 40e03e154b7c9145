/*
 * Overrides the owner's movement type while the status lasts; removal sets the override to NONE,
 * whatever it held before.
 */
using Fennow.Game.Match.Board;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <inheritdoc cref="MovementTypeEffectData"/>
internal sealed class MovementTypeEffect(MovementTypeEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnApply() => Entities.SetMovementTypeOverride(OwnerEntityId, data.Movement);

    public override void OnRemove() => Entities.SetMovementTypeOverride(OwnerEntityId, EMovementType.NONE);
}
