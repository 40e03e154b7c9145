/*
 * Translates a tab's anchor into the screen behind it and shows that screen, waiting for Show to
 * finish.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Opens a tab of the menu for the player.</summary>
public sealed class SwitchMainHubTabTutorialStep : BaseTutorialStep
{
    public required ETutorialUiAnchor TabToSwitchTo { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        // An anchor that is not listed gives null, and the step then ends without showing
        // anything; a further tab needs its own arm.
        EScreen? screen = TabToSwitchTo switch
        {
            ETutorialUiAnchor.MainMenu_Hub => EScreen.MainHubScreen,
            ETutorialUiAnchor.MainMenu_Quests => EScreen.QuestsScreen,
            ETutorialUiAnchor.MainMenu_Shop => EScreen.ShopScreen,
            ETutorialUiAnchor.MainMenu_DeckBuilding => EScreen.DeckBuildingHeroScreen,
            _ => null,
        };
        if (screen is { } tab)
        {
            // Prompts are shown without naming a layer; a tab is a main screen, so its layer is
            // given.
            yield return Show(tab, layer: EViewLayer.Main);
        }
    }
}
