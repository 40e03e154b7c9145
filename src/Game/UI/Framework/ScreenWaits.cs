using System.Collections;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework;

/// <summary>Waiting for screens as a step of a procedure: <c>yield return screens.UntilAtRest();</c>.</summary>
public static class ScreenWaits
{
    /// <summary>Ends when no screen is on its way in or out; at once when none is.</summary>
    public static IEnumerator UntilAtRest(this IUIModule screens)
    {
        while (screens.IsTransitioning())
        {
            yield return null;
        }
    }

    /// <summary>Waits until one screen has come or gone, whatever the others do.</summary>
    public static IEnumerator UntilAtRest(this IUIModule screens, EScreen screen)
    {
        while (screens.IsTransitioning(screen))
        {
            yield return null;
        }
    }
}
