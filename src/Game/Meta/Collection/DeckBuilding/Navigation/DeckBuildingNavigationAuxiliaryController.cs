using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Navigation;

/// <summary>
/// Leads from tab to tab, counts the cards that can be upgraded and changes the preset. The hero's tab stays the main
/// screen all the while; it is only hidden.
/// </summary>
public sealed class DeckBuildingNavigationAuxiliaryController : ScreenController<DeckBuildingNavigationAuxiliaryView>
{
    /// <summary>The player has picked a preset in the bar. <see cref="PresetModule.changePreset"/> tells of every change.</summary>
    public static readonly PerGameEvent<Action> changePreset = new();

    private readonly ICardModule cardModule = GameEngine.Module<ICardModule>();
    private readonly IPresetModule presetModule = GameEngine.Module<IPresetModule>();
    private EScreen currentScreen = EScreen.DeckBuildingHeroScreen;
    private FrameTask? switching;

    protected override IEnumerator Initialize_Internal()
    {
        Subscribe(ShowUpgrades, InventoryModule.update);
        Subscribe(ShowUpgrades, CardModule.onCardUpdate);
        Subscribe(ShowPreset, PresetModule.changePreset);
        Screen.NavigationButtonClicked += SwitchTab;
        Screen.PresetSelected += SelectPreset;
        ShowPreset();
        ShowUpgrades();
        yield break;
    }

    private static EScreen? ScreenOf(int tab) => tab switch
    {
        DeckBuildingNavigationAuxiliaryView.HeroTab => EScreen.DeckBuildingHeroScreen,
        DeckBuildingNavigationAuxiliaryView.HirelingTab => EScreen.DeckBuildingHirelingScreen,
        DeckBuildingNavigationAuxiliaryView.SpellTab => EScreen.DeckBuildingSpellsScreen,
        _ => null,
    };

    private void SwitchTab(int index)
    {
        if (ScreenOf(index) is not { } next)
        {
            return;
        }

        presetModule.SavePresets(forced: false);
        if (switching is not null)
        {
            GameEngine.CoroutineStopper(switching);
        }

        switching = StartTask(SwitchTo(next));
    }

    /// <summary>The tabs load one after the other when the deck opens. Whoever presses sooner keeps seeing the last one until then.</summary>
    private IEnumerator SwitchTo(EScreen next)
    {
        while (!UIModule.IsViewLoaded(next) || UIModule.IsTransitioning(next) || UIModule.IsTransitioning(currentScreen))
        {
            yield return null;
        }

        UIModule.GetView<ScreenView>(currentScreen)?.Get<DeckBuildingController>()?.SetActive(false);
        UIModule.HideView(currentScreen, new HideViewParameters(SkipOutro: true));
        currentScreen = next;
        UIModule.RevealView(next);
    }

    private void SelectPreset(int index)
    {
        presetModule.SelectPreset(index);
        presetModule.SavePresets(forced: false);
        changePreset.Listeners?.Invoke();
    }

    private void ShowPreset() => Screen.PresetSelector.SetPreset(presetModule.CurrentPreset);

    private void ShowUpgrades()
    {
        Screen.SpellNotification.Show(CountOf(ESpellType.Card));
        Screen.HirelingNotification.Show(CountOf(ESpellType.Minion));

        string CountOf(ESpellType type) => cardModule.GetCardsToUpgradeCount(type) is > 0 and var count ? $"{count}" : "";
    }
}
