/*
 * Fills the screen from the current preset: its hero, the orbs, the two equipped abilities and the
 * others that are available. ShowAbilities runs once at the start and again after a change of
 * preset or a purchase. It reads everything anew from the modules each time, so nothing has to be
 * kept in step between two runs.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>Shows all that the preset's hero can learn. It lies over the hero's tab as a prompt.</summary>
public sealed class DeckBuildingAbilitiesScreenController : ScreenController<DeckBuildingAbilitiesScreenView>
{
    private readonly IPresetModule presetModule = GameEngine.Module<IPresetModule>();

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Abilities"));
        Subscribe(ShowAbilities, PresetModule.changePreset);
        Subscribe(ShowAbilities, PurchaseAbilityProcess.purchaseEnd);
        ShowAbilities();
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void ShowAbilities()
    {
        var hero = presetModule.CurrentHero.HeroDefinition;
        var abilities = GameEngine.Module<IDatabasesModule>().Abilities.GetAbilitiesforHero(hero.EntityDefinitionId)
            .Select(static entry => DeckBuildingAbilityVisualData.ExtractData(entry.Ability));
        Screen.SetCurrentHero(hero);
        Screen.SetOrbCount(GameEngine.Module<IAbilityOrbModule>().AbilityOrbs);
        Screen.ActiveAbility.Show(presetModule.CurrentActiveAbility());
        Screen.PassiveAbility.Show(presetModule.CurrentPassiveAbility());
        // The equipped two are left out because they already have their own buttons. Abilities yet
        // to be learned stay in, and their tiles offer the purchase.
        Screen.SetAbilities([.. abilities.Where(static data => data is { Ability.IsAvailable: true, IsEquipped: false })]);
    }
}
