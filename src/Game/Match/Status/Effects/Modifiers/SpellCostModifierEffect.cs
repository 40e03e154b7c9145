/*
 * Adds CostModifier to prices strictly between the two bounds, where a negative bound is off; a
 * stack goes only when the price is changed for a real cast, not for a query.
 */
namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="SpellCostModifierEffectData"/>
internal sealed class SpellCostModifierEffect(SpellCostModifierEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override int OnSpellCostModifier(int cost, bool isCast)
    {
        if ((data.MinCost >= 0 && cost <= data.MinCost) || (data.MaxCost >= 0 && cost >= data.MaxCost))
        {
            return cost;
        }

        if (isCast)
        {
            Status.ConsumeStack();
        }

        return cost + data.CostModifier;
    }
}
