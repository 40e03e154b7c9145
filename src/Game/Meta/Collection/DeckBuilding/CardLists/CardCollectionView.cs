/*
 * Shows a collection in three lists, the equipped, the owned and the missing cards, and reports
 * presses through events. It keeps no cards and no order of its own: CardCollectionController
 * passes in finished lists, again after each change, and answers the events. Subclasses supply
 * only the term for the count.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>The slots of a preset above the rest of a collection: <c>screens/deck/Collection</c>.</summary>
public abstract class CardCollectionView : ScreenView
{
    /// <summary>
    /// Raised alike for a card of any of the three lists.
    /// </summary>
    public event Action<CardDefinition>? CardClicked;

    public event Action? SortButtonClicked;

    public required Repeater EquippedCards { get; set; }

    public required Repeater OwnedCards { get; set; }

    public required Repeater MissingCards { get; set; }

    public required SceneObject OwnedSection { get; set; }

    public required SceneObject MissingSection { get; set; }

    public required Text CollectionCountTxt { get; set; }

    public required Text CurrentSortTxt { get; set; }

    /// <summary>Its parameters are "current" and "total": how many cards the player has found, and how many there are.</summary>
    protected abstract string CountTerm { get; }

    public void SetEquipped(IEnumerable<DeckBuildingCollectableVisualData> cards) => CardButton.Fill(EquippedCards, cards, OnCardClick);

    /// <summary>
    /// Takes the totals from the caller, because the lists may hold only part of the cards while
    /// the tab is being built.
    /// </summary>
    public void SetCount(int found, int total) => CollectionCountTxt.SetTerm(CountTerm, ("current", found), ("total", total));

    public void SetCollection(IReadOnlyList<DeckBuildingCollectableVisualData> owned, IReadOnlyList<DeckBuildingCollectableVisualData> missing)
    {
        // A section without cards disappears with its list. That also happens early in the build:
        // with 8 equipped cards and a limit of 6, the controller takes 6 - 8 = -2 owned cards,
        // which is none.
        OwnedSection.SetActive(owned.Count > 0);
        MissingSection.SetActive(missing.Count > 0);
        CardButton.Fill(OwnedCards, owned, OnCardClick);
        CardButton.Fill(MissingCards, missing, OnCardClick);
    }

    public void SetSortName(string term) => CurrentSortTxt.Term = term;

    public void OnSortButtonClicked() => SortButtonClicked?.Invoke();

    private void OnCardClick(CardDefinition card) => CardClicked?.Invoke(card);
}
