namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Changes what the owner's spells cost, for a stack at each cast.</summary>
public sealed class SpellCostModifierEffectData : BaseStatusEffectData
{
    public int CostModifier { get; init; }

    /// <summary>Only prices above this one change; -1 for all, a basic attack's 0 included.</summary>
    public int MinCost { get; init; } = -1;

    /// <summary>Only prices below this one change; -1 for all.</summary>
    public int MaxCost { get; init; } = -1;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new SpellCostModifierEffect(this, status);
}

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
