/*
 * Fills the prompt once from the hero id, level and simplified flag in its controller info, and
 * reports a page view under the hero's name. The view gets the definition, level and stats first,
 * then one state that picks what stands at its foot. Its equip event leads back to Equip, which
 * changes the preset's hero and closes the prompt.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>Tells of one hero, and makes it that of the preset when the player owns it.</summary>
public sealed class DeckBuildingHeroLorePromptController : ScreenController<DeckBuildingHeroLorePromptView>
{
    private readonly IHeroModule heroModule = GameEngine.Module<IHeroModule>();

    public override void OnReveal()
    {
        GreyOutTopBar(EPlayerInfoDisplay.AllButShardsBar);
        HideTopBar(EPlayerInfoDisplay.AddShardsButton);
    }

    protected override IEnumerator Initialize_Internal()
    {
        var (heroId, heroLevel, isSimplified) = Info<DeckBuildingHeroLorePromptControllerInfo>();
        var hero = heroModule.Heroes[heroId];
        // A level of 0 or below counts as 1, both for the stats and for the label.
        var level = Math.Max(1, heroLevel);
        GameEngine.Module<IAnalyticsModule>().TrackEvent(
            new AnalyticPageViewEvent("PV_Heroes_Info", new Dictionary<string, string> { ["Hero"] = hero.HeroDefinition.HeroName }));

        var stats = StatVisualData.Of(cycle => heroModule.GetHeroInfo(heroId, level, cycle), stat => heroModule.IsMainStat(heroId, stat));
        Screen.SetupHeroData(hero.HeroDefinition, level, stats);
        // Being equipped is tested before being owned, so the preset's current hero shows as
        // equipped whatever IsOwned says.
        Screen.UpdateState(hero == heroModule.EquippedHero ? EHeroState.Equipped : hero.IsOwned ? EHeroState.Available : EHeroState.Locked, isSimplified);
        Screen.EquipButtonClicked += () => Equip(hero);
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void Equip(HeroData hero)
    {
        // Set before closing, through the module that the hero's tab also reads its current hero
        // from.
        GameEngine.Module<IPresetModule>().CurrentHero = hero;
        CloseSelf();
    }
}
