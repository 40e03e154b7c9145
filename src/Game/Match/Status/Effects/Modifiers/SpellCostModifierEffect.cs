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

        // A discount is not wasted on what is free anyway.
        var modified = Math.Max(0, cost + data.CostModifier);
        if (isCast && modified != cost)
        {
            Status.ConsumeStack();
        }

        return modified;
    }
}
