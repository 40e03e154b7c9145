/*
 * Holds a movement type and creates the effect that sets it as the owner's override.
 */
using Fennow.Game.Match.Board;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Lets the owner move in another way.</summary>
public sealed class MovementTypeEffectData : BaseStatusEffectData
{
    public EMovementType Movement { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new MovementTypeEffect(this, status);
}

internal sealed class MovementTypeEffect(MovementTypeEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnApply() => Entities.SetMovementTypeOverride(OwnerEntityId, data.Movement);

    /// <summary>
    /// There is one call for setting and clearing; the earlier value is not remembered, so NONE is
    /// written.
    /// </summary>
    public override void OnRemove() => Entities.SetMovementTypeOverride(OwnerEntityId, EMovementType.NONE);
}
