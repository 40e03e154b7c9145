/*
 * Waits for the screen to reach the wanted state, then for all transitions to end.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Waits until a screen is revealed, or is no longer, and nothing is in transition.</summary>
public sealed class WaitForViewTutorialStep : BaseTutorialStep
{
    public required EScreen Screen { get; init; }

    public bool ToDisappear { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        // Equal means not there yet: with ToDisappear false, a hidden screen gives false == false
        // and is waited for, while a revealed one gives true == false and skips the wait.
        if (Screens.IsViewRevealed(Screen) == ToDisappear)
        {
            Log.Info($"Waiting for {Screen}{(ToDisappear ? " to disappear" : "")}...");
            yield return Until(() => Screens.IsViewRevealed(Screen) != ToDisappear);
        }

        yield return AfterAllTransitions();
        Log.Info($"...{Screen} {(ToDisappear ? "dis" : "")}appeared");
    }
}
