/*
 * Shows what the controller hands over and decides nothing about the hero itself. SetupHeroData
 * fills in texts, portrait and stats, while UpdateState switches the equip button and the two
 * wrappers. A press on the button goes out as EquipButtonClicked, for the controller to act on.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>A hero's portrait, story and numbers.</summary>
public sealed class DeckBuildingHeroLorePromptView : ScreenView
{
    public event Action? EquipButtonClicked;

    public required Text HeroNameTxt { get; set; }

    public required Text HeroRoleDescriptionTxt { get; set; }

    public required Text HeroLoreTxt { get; set; }

    public required Text HeroLevelTxt { get; set; }

    public required TextureItem HeroImage { get; set; }

    public required HeroStatsGrid StatsGrid { get; set; }

    public required SceneObject EquipButton { get; set; }

    public required SceneObject EquippedWrapper { get; set; }

    /// <summary>Says where heroes are won.</summary>
    public required SceneObject LockedWrapper { get; set; }

    public void SetupHeroData(HeroDefinition hero, int level, IEnumerable<StatVisualData> stats)
    {
        HeroNameTxt.Term = hero.HeroName;
        HeroRoleDescriptionTxt.Term = hero.HeroArchetype;
        HeroLoreTxt.Term = hero.HeroDesc;
        // The level is passed as not being the highest, whatever its value, together with the
        // colour the label already has.
        UILevelText.SetLevelText(HeroLevelTxt, level, isLevelMax: false, HeroLevelTxt.Color);
        HeroImage.UpdateTextureIfValid(hero.PortraitHighRes);
        StatsGrid.SetStatsData(stats);
    }

    public void UpdateState(EHeroState state, bool displaySimplePanel)
    {
        // The three conditions exclude each other, so at most one object is on. Equipped with
        // displaySimplePanel false leaves only EquippedWrapper; with displaySimplePanel true all
        // three are off, whatever the state.
        EquipButton.SetActive(state == EHeroState.Available && !displaySimplePanel);
        EquippedWrapper.SetActive(state == EHeroState.Equipped && !displaySimplePanel);
        LockedWrapper.SetActive(state == EHeroState.Locked && !displaySimplePanel);
    }

    public void OnEquipClick() => EquipButtonClicked?.Invoke();
}
