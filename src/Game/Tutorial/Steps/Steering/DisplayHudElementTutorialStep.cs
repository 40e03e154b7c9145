/*
 * Finds the part through its anchor on the HUD screen, activates it and ends at once, leaving it
 * visible for later steps.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Shows a part of the HUD.</summary>
public sealed class DisplayHudElementTutorialStep : BaseTutorialStep
{
    public required ETutorialUiAnchor HudFocus { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        TutorialAnchors.Of(EScreen.HudScreen, HudFocus).Object.SetActive(true);
        yield break;
    }
}
