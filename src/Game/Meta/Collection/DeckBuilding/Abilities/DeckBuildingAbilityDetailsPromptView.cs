/*
 * Lays out one ability with its hero, kind and description, and shows the one control that fits
 * how the player stands to it. It decides nothing about buying or equipping: presses are passed on
 * as events, to which the controller listens.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>One ability in full, with the button that learns or equips it.</summary>
public sealed class DeckBuildingAbilityDetailsPromptView : ScreenView
{
    public event Action? EquipButtonClicked;

    public event Action? UnlockButtonClicked;

    public required HeroAbilitySlot AbilitySlot { get; set; }

    public required TextureItem HeroIcon { get; set; }

    public required Text HeroNameTxt { get; set; }

    public required Text AbilityTitleTxt { get; set; }

    public required Text AbilityTypeTxt { get; set; }

    public required Text AbilityDescriptionTxt { get; set; }

    public required SceneObject UnlockWrapper { get; set; }

    public required PriceTag PriceTag { get; set; }

    public required Text OrbCountTxt { get; set; }

    public required SceneObject EquipButton { get; set; }

    public required SceneObject EquippedWrapper { get; set; }

    public void SetupAbilityData(DeckBuildingAbilityVisualData data, bool displaySimplePanel)
    {
        AbilitySlot.Show(data.Ability);
        HeroIcon.UpdateTextureIfValid(data.Hero.IconDeckBuilding);
        HeroNameTxt.Term = data.Hero.HeroName;
        AbilityTitleTxt.Term = data.Ability.AbilityName;
        AbilityTypeTxt.Term = data.IsActive ? "Screens/DeckBuildingAbilities/txtActive" : "Screens/DeckBuildingAbilities/txtPassive";
        AbilityDescriptionTxt.Describe(data.Ability.AbilityDesc);

        // At most one of these three is on. Not learned gives the unlock part, learned but not
        // equipped gives the equip button, and learned and equipped gives the equipped mark. The
        // simple panel turns all three off.
        UnlockWrapper.SetActive(!data.IsUnlocked && !displaySimplePanel);
        EquipButton.SetActive(data is { IsUnlocked: true, IsEquipped: false } && !displaySimplePanel);
        EquippedWrapper.SetActive(data is { IsUnlocked: true, IsEquipped: true } && !displaySimplePanel);
        // Price and orb count are written even when the unlock part is hidden. The count is the
        // Funds of that same price.
        PriceTag.Show(data.UnlockCost);
        OrbCountTxt.Write($"x{data.UnlockCost.Funds:n0}");
    }

    public void OnEquipClick() => EquipButtonClicked?.Invoke();

    public void OnUnlockClick() => UnlockButtonClicked?.Invoke();
}
