/*
 * Holds a list of restrictions and the part of the clock cycle in which they count, and creates
 * the effect that answers queries from both.
 */
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Forbids or grants the owner something.</summary>
public sealed class AddRestrictionStatusEffectData : BaseStatusEffectData
{
    /// <summary>When it holds; none means always.</summary>
    public EClockCycle ClockRestriction { get; init; }

    public IReadOnlyList<EStatusRestriction> Restrictions { get; init; } = [];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new AddRestrictionStatusEffect(this, status);
}

internal sealed class AddRestrictionStatusEffect(AddRestrictionStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// Nothing is stored on apply, so a change of the clock shows at the next query; an empty list
    /// restricts nothing.
    /// </summary>
    public override bool HasRestriction(EStatusRestriction restriction) => data.Restrictions.Contains(restriction) && data.ClockRestriction.IsNow();
}
