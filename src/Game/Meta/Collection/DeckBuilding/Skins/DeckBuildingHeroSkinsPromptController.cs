/*
 * Everything here turns on activeSkinId, the skin being tried on, which need not be owned or worn.
 * Select sets it, puts the model on the stage and rebuilds the list; buying, equipping and going
 * back then act on that skin. Preset and inventory changes rebuild the list without changing the
 * selection.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Skins;

/// <summary>Lets the preset's hero try on, buy and wear its skins. It takes the place of the hero's tab, and leads back there.</summary>
public sealed class DeckBuildingHeroSkinsPromptController : ScreenController<DeckBuildingHeroSkinsPromptView>
{
    private readonly IPresetModule presetModule = GameEngine.Module<IPresetModule>();
    private readonly ISkinCache skins = GameEngine.Module<IDatabasesModule>().Skins;
    /// <summary>
    /// Select must set this before RefreshSkinList runs, which looks the entry up by it.
    /// </summary>
    private SkinId activeSkinId;

    private HeroDefinition Hero => presetModule.CurrentHero.HeroDefinition;

    private SkinDatabaseEntry ActiveSkin => skins[activeSkinId];

    public override void OnReveal() => HideTopBar(EPlayerInfoDisplay.AllButShardsBar);

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Heroes_Skin"));
        Subscribe(RefreshSkinList, PresetModule.changePreset);
        Subscribe(RefreshSkinList, InventoryModule.update);
        Screen.SkinSelected += skin => Select(skin.Id);
        Screen.SkinPurchaseButtonClicked += () => SkinUnlock.Purchase(ActiveSkin);
        // Neither buying nor equipping redraws the list directly. RefreshSkinList runs on a
        // selection, a preset change or an inventory update.
        Screen.SkinEquipButtonClicked += () => presetModule.UpdateSkin(ActiveSkin.ClockCycle, activeSkinId);

        Screen.HeroTitle.Show(Hero);
        // A missing info or an invalid id falls back to the hero's equipped day skin.
        Select(ControllerInfo is DeckBuildingHeroSkinsPromptControllerInfo { ActiveSkinId: { IsValid: true } asked } ? asked : Hero.CurrentEquippedDaySkin);
        yield break;
    }

    /// <summary>
    /// Passes on the cycle of the skin last tried: leaving from a night skin opens the hero's tab
    /// by night, with the night skin that is equipped there.
    /// </summary>
    protected override void OnBack() =>
        UIModule.ShowView(EScreen.DeckBuildingHeroScreen, EViewLayer.Main, new DeckBuildingHeroScreenControllerInfo(ActiveSkin.ClockCycle));

    private void Select(SkinId skinId)
    {
        activeSkinId = skinId;
        GameEngine.Module<IUIModelRendererModule>().SetModel3D(skinId, enableRendering: true);
        RefreshSkinList();
    }

    private void RefreshSkinList()
    {
        // Disabled skins are left out of the tiles. The active one is described from its own
        // entry, so its name and buttons show even if it is not among them.
        var listed = skins.GetSkinsForHeroEntityId(Hero.EntityDefinitionId).Where(static skin => skin.IsEnable).OrderBy(static skin => skin.SkinJavaId);
        Screen.SetSkinList(DeckBuildingSkinSelectionVisualData.FromDatabaseEntry(ActiveSkin), [.. listed.Select(DeckBuildingSkinSelectionVisualData.FromDatabaseEntry)]);
    }
}
