using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>Showing a prompt as a step of a procedure, which has to go on soundly when that prompt cannot be loaded.</summary>
public static class Prompts
{
    /// <summary>Shows a prompt and waits. It throws when the prompt does not come, or goes unanswered: nobody is left waiting for ever.</summary>
    public static IEnumerator Ask(this IUIModule screens, EScreen prompt, IScreenControllerInfo info, Func<bool> isAnswered)
    {
        screens.ShowView(prompt, EViewLayer.Prompt, info);
        while (!isAnswered())
        {
            if (!screens.IsViewLoaded(prompt) && !screens.IsTransitioning(prompt))
            {
                throw new InvalidOperationException($"{prompt} is not there to be answered.");
            }

            yield return null;
        }
    }

    /// <summary>For a prompt that may still be coming, or be gone already. Ends when it is gone.</summary>
    public static IEnumerator CloseWhenAtRest(this IUIModule screens, EScreen prompt)
    {
        while (screens.IsTransitioning(prompt) || screens.IsViewRevealed(prompt))
        {
            if (!screens.IsTransitioning(prompt))
            {
                screens.CloseView(prompt);
            }

            yield return null;
        }
    }

    /// <summary>For a prompt that fills the screen: hides what it covers as it comes. Without it all stays as it is.</summary>
    public static IEnumerator ShowOver(this IUIModule screens, EScreen prompt, IScreenControllerInfo? info, EScreen[] covered)
    {
        screens.ShowView(prompt, EViewLayer.Prompt, info);
        while (!screens.IsViewLoaded(prompt))
        {
            if (!screens.IsTransitioning(prompt))
            {
                yield break;
            }

            yield return null;
        }

        foreach (var screen in covered.Where(screens.IsViewRevealed))
        {
            screens.HideView(screen);
        }
    }

    /// <summary>Brings back a screen that a prompt has covered, unless it is there already or has gone.</summary>
    public static void RevealIfHidden(this IUIModule screens, EScreen screen)
    {
        if (screens.IsViewLoaded(screen) && !screens.IsViewRevealed(screen) && !screens.IsTransitioning(screen))
        {
            screens.RevealView(screen);
        }
    }

    /// <summary>For a prompt that fills the screen in the place of the hub and its bar. It ends with <see cref="RevealHub"/>.</summary>
    public static void ShowOverHub(this IUIModule screens, EScreen prompt) =>
        GameEngine.CoroutineRunner(screens.ShowOver(prompt, info: null, [EScreen.MainHubScreen, EScreen.NavigationAuxiliary]));

    public static void RevealHub(this IUIModule screens)
    {
        screens.RevealIfHidden(EScreen.MainHubScreen);
        screens.RevealIfHidden(EScreen.NavigationAuxiliary);
    }
}
