namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>The preset's two hirelings above the others.</summary>
public sealed class DeckBuildingHirelingScreenView : CardCollectionView
{
    protected override string CountTerm => "Screens/DeckBuildingHirelings/txtNumbers";
}
