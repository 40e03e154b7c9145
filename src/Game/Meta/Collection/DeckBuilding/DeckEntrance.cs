using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding.Navigation;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

/// <summary>Leads into the deck, to the cards that can be upgraded.</summary>
public static class DeckEntrance
{
    public static int UpgradeCount => CountOf(ESpellType.Card) + CountOf(ESpellType.Minion);

    /// <param name="arrival">In the menus, where a message may wait to be read first.</param>
    public static IEnumerator OpenUpgrades(FrameTask? arrival)
    {
        var screens = GameEngine.Module<IUIModule>();
        yield return arrival;
        var place = screens.MainView;
        while (screens.IsTransitioning() || screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true))
        {
            yield return null;
        }

        // Whoever has gone on by now, perhaps into the next battle, is not called back.
        if (screens.MainView != place)
        {
            yield break;
        }

        yield return screens.ShowViewAsync(EScreen.DeckBuildingHeroScreen, EViewLayer.Main, new DeckBuildingHeroScreenControllerInfo());
        screens.GetView<DeckBuildingNavigationAuxiliaryView>(EScreen.DeckBuildingNavigationAuxiliary)?.SetSelectedTab(
            CountOf(ESpellType.Card) > 0 ? DeckBuildingNavigationAuxiliaryView.SpellTab : DeckBuildingNavigationAuxiliaryView.HirelingTab);
    }

    private static int CountOf(ESpellType type) => GameEngine.Module<ICardModule>().GetCardsToUpgradeCount(type);
}
