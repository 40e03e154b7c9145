using Fennow.Engine.Objects;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>An ability that is not equipped. One that is not learned has a lock; its details name the price.</summary>
public sealed class DeckBuildingAbilitySelection : Component
{
    public required DeckBuildingAbilityButton InfoButton { get; set; }

    public required SceneObject LockedWrapper { get; set; }

    public void Init(DeckBuildingAbilityVisualData data)
    {
        InfoButton.Show(data.Ability);
        LockedWrapper.SetActive(!data.IsUnlocked);
    }
}
