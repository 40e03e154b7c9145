using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>An ability that is not equipped. One that is not learned is grey, and has a button with its price.</summary>
public sealed class DeckBuildingAbilitySelection : Component
{
    private Action? unlockClicked;

    public required DeckBuildingAbilityButton InfoButton { get; set; }

    public required CanvasGroup Medal { get; set; }

    public required SceneObject LockedWrapper { get; set; }

    public required SceneObject LearnedWrapper { get; set; }

    public required SceneObject UnlockButton { get; set; }

    public required PriceTag PriceTag { get; set; }

    public void Init(DeckBuildingAbilityVisualData data, Action onUnlock)
    {
        unlockClicked = onUnlock;
        InfoButton.Show(data.Ability);
        Medal.Shift = data.IsUnlocked ? ColorShift.None : ColorShift.NotNow;
        LockedWrapper.SetActive(!data.IsUnlocked);
        LearnedWrapper.SetActive(data.IsUnlocked);
        UnlockButton.SetActive(!data.IsUnlocked);
        PriceTag.Show(data.UnlockCost);
    }

    public void OnUnlockButtonClick() => unlockClicked?.Invoke();
}
