using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Leads to a screen of the menu, from a match or from another screen.</summary>
public sealed class NavigateToMenuTutorialStep : BaseTutorialStep
{
    public required EScreen ViewToShow { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Log.Info($"NavigateTo {ViewToShow}...");

        // Refused when the player is in the menu already.
        yield return GameEngine.Module<IAppTransitionModule>().GoToMenu();
        yield return AfterAllTransitions();
        yield return Toggle(ViewToShow, isShown: true, EViewLayer.Main);
        Log.Info($"...finished NavigateTo {ViewToShow}");
    }
}
