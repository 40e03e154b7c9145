namespace Fennow.Game.Match.Status.Effects;

/// <summary>Changes what the owner's spells cost.</summary>
public sealed class SpellCostModifierEffectData : BaseStatusEffectData
{
    public int CostModifier { get; init; }

    public int MinCost { get; init; } = -1;

    public int MaxCost { get; init; } = -1;
}
