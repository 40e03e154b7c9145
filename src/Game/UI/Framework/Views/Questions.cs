using System.Collections;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>For procedures that cannot go on without the player's answer.</summary>
public static class Questions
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
}
