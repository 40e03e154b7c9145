/*
 * Takes the ability from the info with which the prompt was opened, works out how the player
 * stands to it, and ties the view's two buttons to that. Equipping changes the preset and closes
 * the prompt at once. Unlocking goes through AbilityUnlock, which asks first, so the prompt stays
 * open until purchaseEnd is raised.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>Tells of one ability, and has the hero learn or equip it. Either closes it.</summary>
public sealed class DeckBuildingAbilityDetailsPromptController : ScreenController<DeckBuildingAbilityDetailsPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var (ability, isSimplified) = Info<DeckBuildingAbilityDetailsPromptControllerInfo>();
        // Worked out once and not refreshed, which is enough as long as both learning and
        // equipping close the prompt.
        var data = DeckBuildingAbilityVisualData.ExtractData(ability);
        GameEngine.Module<IAnalyticsModule>().TrackEvent(
            new AnalyticPageViewEvent("PV_Abilities_Info", new Dictionary<string, string> { ["Ability"] = ability.AbilityName }));
        Subscribe(CloseSelf, PurchaseAbilityProcess.purchaseEnd);
        Screen.EquipButtonClicked += () => Equip(data);
        Screen.UnlockButtonClicked += () => AbilityUnlock.PurchaseAbility(ability);
        Screen.SetupAbilityData(data, isSimplified);
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void Equip(DeckBuildingAbilityVisualData data)
    {
        var presets = GameEngine.Module<IPresetModule>();
        // The preset holds one active and one passive ability, so the kind decides which of them
        // is replaced.
        if (data.IsActive)
        {
            presets.UpdateActiveAbility(data.Ability);
        }
        else
        {
            presets.UpdatePassiveAbility(data.Ability);
        }

        CloseSelf();
    }
}
