using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>The deck above the other spells.</summary>
public sealed class DeckBuildingSpellsScreenView : CardCollectionView
{
    protected override string CountTerm => "Screens/DeckBuildingSpells/txtNumbers";

    /// <summary>The slot of the deck's card with this index, for the tutorial to point at.</summary>
    public RectTransform GetSpellCardAnchor(int index) => (RectTransform)EquippedCards[index].Transform;
}
