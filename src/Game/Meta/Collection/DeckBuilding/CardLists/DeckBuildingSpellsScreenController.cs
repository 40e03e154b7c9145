/*
 * Points the shared collection tab at spells, taking the equipped ones from the current deck and
 * opening the spell details on a press. The base class builds and refreshes the lists.
 */
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>The tab of spells.</summary>
public sealed class DeckBuildingSpellsScreenController : CardCollectionController
{
    protected override string PageView => "PV_Spells";

    /// <summary>
    /// Three orders, so the index runs 0, 1, 2 and back to 0.
    /// </summary>
    protected override IReadOnlyList<CardSorting> Sortings { get; } =
    [
        CardSorting.ByRarity("Screens/DeckBuildingSpells/btnSortByRarity"),
        CardSorting.ByLevel("Screens/DeckBuildingSpells/btnSortByLevel"),
        CardSorting.ByManaCost("Screens/DeckBuildingSpells/btnSortByManaCost"),
    ];

    protected override IReadOnlyList<SpellGroupId> AllCards => Cards.SpellCardsIds;

    /// <summary>
    /// The deck's own order decides which slot a card stands in.
    /// </summary>
    protected override IEnumerable<SpellGroupId> EquippedCards => Presets.CurrentDeck.CardIds;

    protected override void OpenDetails(CardDefinition card) =>
        UIModule.ShowView(EScreen.DeckBuildingSpellDetailsPrompt, EViewLayer.Prompt, new DeckBuildingSpellDetailsPromptControllerInfo(card));
}
