using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>An ability that is not equipped. One that is not learned is grey, with a button that names the price and learns it.</summary>
public sealed class DeckBuildingAbilitySelection : Component
{
    private AbilityDefinition? shown;

    public required DeckBuildingAbilityButton InfoButton { get; set; }

    public required CanvasGroup Medal { get; set; }

    public required SceneObject LockedWrapper { get; set; }

    public required SceneObject UnlockButton { get; set; }

    public required PriceTag PriceTag { get; set; }

    public void Init(DeckBuildingAbilityVisualData data)
    {
        shown = data.Ability;
        InfoButton.Show(data.Ability);
        Medal.Shift = data.IsUnlocked ? ColorShift.None : ColorShift.NotNow;
        LockedWrapper.SetActive(!data.IsUnlocked);
        UnlockButton.SetActive(!data.IsUnlocked);
        PriceTag.Show(data.UnlockCost);
    }

    public void OnUnlockButtonClick()
    {
        if (shown is not null)
        {
            AbilityUnlock.PurchaseAbility(shown);
        }
    }
}
