/*
 * Reports a restriction only while it is in the configured list and the clock condition holds at
 * the moment of asking.
 */
using Fennow.Game.Match.Spells;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <inheritdoc cref="AddRestrictionStatusEffectData"/>
internal sealed class AddRestrictionStatusEffect(AddRestrictionStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override bool HasRestriction(EStatusRestriction restriction) => data.Restrictions.Contains(restriction) && data.ClockRestriction.IsNow();
}
