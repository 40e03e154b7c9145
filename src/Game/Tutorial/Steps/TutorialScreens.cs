using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Steps;

/// <summary>How the steps wait, and how they show and close screens without running into a transition.</summary>
internal static class TutorialScreens
{
    public static IUIModule Screens => GameEngine.Module<IUIModule>();

    public static string Translate(string term) => term.Length == 0 ? "" : GameEngine.Platform.Texts[term];

    /// <summary>
    /// Asks at the end of each frame, so the next step begins before the next input is read: between one overlay and the
    /// next there is no frame in which a click or the back key could get through.
    /// </summary>
    public static IEnumerator Until(Func<bool> isReached)
    {
        while (!isReached())
        {
            yield return Yielders.WaitForEndOfFrame;
        }
    }

    public static IEnumerator AfterAllTransitions() => Until(static () => !Screens.IsTransitioning());

    public static IEnumerator AfterTransitionsOf(params EScreen[] screens) => Until(() => !Array.Exists(screens, Screens.IsTransitioning));

    /// <summary>Ends when the screen is loaded and on its way in; fails when it does not come.</summary>
    public static IEnumerator Show(EScreen screen, IScreenControllerInfo? info = null, EViewLayer layer = EViewLayer.Prompt)
    {
        yield return AfterTransitionsOf(screen);
        Screens.ShowView(screen, layer, info);
        yield return Until(() => Screens.IsViewLoaded(screen) || !Screens.IsTransitioning(screen));
        if (!Screens.IsViewLoaded(screen))
        {
            throw new InvalidOperationException($"The tutorial cannot show {screen}.");
        }
    }

    public static IEnumerator ShowHint(EHintSide side, string titleTerm, string textTerm, IHintPromptPositioner positioner, bool showTapToContinue) =>
        Show(EScreen.HintPrompt, new HintPromptControllerInfo(side, Translate(titleTerm), Translate(textTerm), positioner, showTapToContinue));

    /// <summary>Ends when the player has answered and the prompt is gone.</summary>
    public static IEnumerator Tell(SingleButtonPopupPromptControllerInfo message)
    {
        var isConfirmed = false;
        yield return Show(EScreen.PopupPrompt, message with { ConfirmClickCallback = () => isConfirmed = true });
        yield return Until(() => isConfirmed && !Screens.IsTransitioning(EScreen.PopupPrompt));
    }

    /// <summary>Closes those of the screens that are loaded; ends when all are gone.</summary>
    public static IEnumerator Close(params EScreen[] screens)
    {
        foreach (var screen in screens)
        {
            yield return AfterTransitionsOf(screen);
            if (Screens.IsViewLoaded(screen))
            {
                Screens.CloseView(screen);
            }
        }

        yield return AfterTransitionsOf(screens);
    }

    /// <summary>Ends when the screen stands, or is gone, whatever it was before.</summary>
    public static IEnumerator Toggle(EScreen screen, bool isShown, EViewLayer layer = EViewLayer.Prompt)
    {
        yield return AfterTransitionsOf(screen);
        if (isShown != Screens.IsViewRevealed(screen))
        {
            yield return isShown ? Show(screen, layer: layer) : Close(screen);
            yield return AfterTransitionsOf(screen);
        }
    }

    /// <summary>Fails when the screen is not loaded.</summary>
    public static TView ViewOf<TView>(EScreen screen)
        where TView : ScreenView => Screens.GetView<TView>(screen) ?? throw new InvalidOperationException($"The tutorial needs {screen}, which is not loaded.");

    /// <summary>None when the screen is not loaded.</summary>
    public static TController? ControllerOf<TController>(EScreen screen)
        where TController : ScreenController => Screens.GetView<ScreenView>(screen)?.Get<TController>();
}
