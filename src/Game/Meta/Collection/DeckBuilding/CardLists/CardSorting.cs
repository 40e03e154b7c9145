using Fennow.Game.Meta.Collection.Cards;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>One order of a collection, from the lowest key up.</summary>
/// <param name="NameTerm">What stands on the button while it holds.</param>
public sealed record CardSorting(string NameTerm, Func<CardDefinition, int> Key)
{
    public static CardSorting ByRarity(string nameTerm) => new(nameTerm, static card => (int)card.Rarity);

    public static CardSorting ByLevel(string nameTerm) => new(nameTerm, static card => card.SpellDefinition.Level);

    public static CardSorting ByManaCost(string nameTerm) => new(nameTerm, static card => card.SpellDefinition.Cost.CostQuantity);
}
