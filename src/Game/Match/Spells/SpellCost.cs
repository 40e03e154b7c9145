namespace Fennow.Game.Match.Spells;

/// <summary>What a cast costs before statuses change it.</summary>
public sealed class SpellCost
{
    public int CostQuantity { get; init; }

    public ESpellCostType CostType { get; init; }
}
