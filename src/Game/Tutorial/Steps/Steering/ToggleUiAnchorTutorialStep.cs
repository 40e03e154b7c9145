/*
 * Waits for the screen to be revealed, then switches the object behind one of its anchors on or
 * off.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Shows or hides a part of a screen, once that is revealed.</summary>
public sealed class ToggleUiAnchorTutorialStep : BaseTutorialStep
{
    public required EScreen Screen { get; init; }

    public required ETutorialUiAnchor ButtonTag { get; init; }

    /// <summary>
    /// False when left out, so a step that does not set it hides the part.
    /// </summary>
    public bool IsActive { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        yield return Until(() => Screens.IsViewRevealed(Screen));
        TutorialAnchors.Of(Screen, ButtonTag).Object.SetActive(IsActive);
    }
}
