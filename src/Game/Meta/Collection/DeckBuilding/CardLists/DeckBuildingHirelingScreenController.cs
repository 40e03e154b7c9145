/*
 * Points the shared collection tab at hirelings: which cards exist, which are equipped, how they
 * can be sorted and which prompt a press opens. The base class does the loading, sorting and
 * refreshing.
 */
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>The tab of hirelings.</summary>
public sealed class DeckBuildingHirelingScreenController : CardCollectionController
{
    protected override string PageView => "PV_Hirelings";

    /// <summary>
    /// The index into this list starts at 0 and wraps, so rarity comes first and a second press
    /// returns to it.
    /// </summary>
    protected override IReadOnlyList<CardSorting> Sortings { get; } =
    [
        CardSorting.ByRarity("Screens/DeckBuildingHirelings/btnSortByRarity"),
        CardSorting.ByLevel("Screens/DeckBuildingHirelings/btnSortByLevel"),
    ];

    protected override IReadOnlyList<SpellGroupId> AllCards => Cards.MinionCardsIds;

    /// <summary>
    /// Read anew at each refresh, so a change of preset shows up then.
    /// </summary>
    protected override IEnumerable<SpellGroupId> EquippedCards => Presets.CurrentHirelings.Select(static card => card.CardId);

    /// <summary>Only now, so that no frame has to build both tabs.</summary>
    public override void OnLoaded() => UIModule.PreloadView(EScreen.DeckBuildingSpellsScreen, EViewLayer.Main);

    protected override void OpenDetails(CardDefinition card) =>
        UIModule.ShowView(EScreen.DeckBuildingHirelingDetailsPrompt, EViewLayer.Prompt, new DeckBuildingHirelingDetailsPromptControllerInfo(card));
}
