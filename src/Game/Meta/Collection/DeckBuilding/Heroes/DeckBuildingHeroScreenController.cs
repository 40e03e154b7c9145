/*
 * Keeps the hero's tab in step with the preset: names, abilities and the list of other heroes go
 * to the view, the 3D model goes to the shared stage. Preset changes and the tab becoming active
 * both run through OnChangePreset, while the day and night toggle runs through SetClockCycle.
 * Either way RenderHeroModel has the last word on the model and leaves the stage alone while the
 * tab is inactive. The stage outlives this screen, so it is lowered, stopped and released here as
 * the tab comes and goes.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>The first tab: the preset's hero on its stage, and the ways to its story, skins and abilities. It brings the other two tabs.</summary>
public sealed class DeckBuildingHeroScreenController : DeckBuildingController
{
    private readonly IPresetModule presetModule = GameEngine.Module<IPresetModule>();
    private readonly IUIModelRendererModule stage = GameEngine.Module<IUIModelRendererModule>();
    /// <summary>
    /// Picks which of the hero's two equipped skins is on the stage. It lasts across preset
    /// changes, so a new hero appears in the same cycle.
    /// </summary>
    private EClockCycle currentClockCycle;

    private DeckBuildingHeroScreenView Screen => (DeckBuildingHeroScreenView)View;

    private HeroDefinition Hero => presetModule.CurrentHero.HeroDefinition;

    /// <summary>
    /// Any cycle other than Night gives the day skin.
    /// </summary>
    private SkinId ActiveSkinId => currentClockCycle == EClockCycle.Night ? Hero.CurrentEquippedNightSkin : Hero.CurrentEquippedDaySkin;

    /// <summary>That of the hirelings brings the one of the spells.</summary>
    public override void OnLoaded() => UIModule.PreloadView(EScreen.DeckBuildingHirelingScreen, EViewLayer.Main);

    public override void SetActive(bool isActive)
    {
        base.SetActive(isActive);
        if (isActive)
        {
            stage.SetLowered(true);
            // Nothing is rendered while the tab is inactive, so the model has to be brought up to
            // date on return; this also plays the hero's voice again.
            OnChangePreset();
        }
        else
        {
            // The model is kept, since the tab is only hidden and may come back.
            stage.DisableRendering(destroyModel: false);
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        Subscribe(OnChangePreset, PresetModule.changePreset);
        Screen.InfoButtonClicked += () => OpenLore(presetModule.CurrentHero);
        Screen.HeroInfoButtonClicked += OpenLore;
        Screen.SkinButtonClicked += OpenSkins;
        Screen.ChangeAbilitiesClicked += () => UIModule.ShowView(EScreen.DeckBuildingAbilitiesScreen, EViewLayer.Prompt);
        Screen.NightDayToggleClicked += isDay => SetClockCycle(isDay ? EClockCycle.Day : EClockCycle.Night);
        // Opened without a cycle, the screen starts by day. The skins prompt passes the cycle of
        // the skin last looked at.
        SetClockCycle((ControllerInfo as DeckBuildingHeroScreenControllerInfo)?.ClockCycle ?? EClockCycle.Day);

        // In a frame of its own, while the last screen is still there.
        yield return null;
        ShowHero();
    }

    protected override void OnDestroy_Internal()
    {
        stage.SetLowered(false);

        // These two have put their own hero on the stage by now.
        if (!UIModule.IsViewLoaded(EScreen.MainHubScreen) && !UIModule.IsViewLoaded(EScreen.DeckBuildingHeroSkinsPrompt))
        {
            stage.DisableRendering(destroyModel: true);
        }
    }

    /// <summary>The hero also speaks up behind another tab, which tells whose preset was chosen.</summary>
    private void OnChangePreset()
    {
        ShowHero();
        RenderHeroModel();
        GameEngine.Module<ISfxModule>().RaiseEvent(VoEventId.spawnMenu, Hero.EntityDefinitionId);
    }

    private void ShowHero()
    {
        Screen.HeroTitle.Show(Hero);
        Screen.ActiveAbility.Show(presetModule.CurrentActiveAbility());
        Screen.PassiveAbility.Show(presetModule.CurrentPassiveAbility());
        // The current hero is left out, so the list has to be rebuilt whenever the preset's hero
        // changes. Ordering by id keeps the others in a fixed sequence.
        Screen.SetHeroList(GameEngine.Module<IHeroModule>().Heroes.Values
            .Where(hero => hero.IsEnabled && hero != presetModule.CurrentHero)
            .OrderBy(static hero => hero.HeroDefinition.HeroId.Id));
    }

    private void SetClockCycle(EClockCycle cycle)
    {
        currentClockCycle = cycle;
        if (UIModule.VisualConfig.GetClockCycleEntry(cycle) is { } entry)
        {
            Screen.UpdateNightDayToggle(entry);
        }

        // Runs even without a visual entry for the cycle: the toggle then keeps its look, but the
        // skin still changes.
        RenderHeroModel();
    }

    private void RenderHeroModel()
    {
        if (IsActive)
        {
            stage.SetModel3D(ActiveSkinId, enableRendering: true);
        }
    }

    /// <summary>
    /// Serves the current hero and those in the list alike. The level passed is the player's own
    /// progression level, not one belonging to the hero.
    /// </summary>
    private void OpenLore(HeroData hero) => UIModule.ShowView(
        EScreen.DeckBuildingHeroLorePrompt,
        EViewLayer.Prompt,
        new DeckBuildingHeroLorePromptControllerInfo(hero.HeroDefinition.HeroId, GameEngine.Module<IProgressionModule>().CurrentLevel));

    private void OpenSkins()
    {
        presetModule.SavePresets(forced: false);
        UIScreenHack.CloseDeckBuilidngScreens();
        // The prompt opens on the main layer in place of the deck, starting from the skin that the
        // stage shows for the current cycle.
        UIModule.ShowView(EScreen.DeckBuildingHeroSkinsPrompt, EViewLayer.Main, new DeckBuildingHeroSkinsPromptControllerInfo(ActiveSkinId));
    }
}
