/*
 * Switches off HUD objects through their tutorial anchors, all within one call and without waiting
 * for the HUD. The step does not switch them on again, so that is left to others, such as
 * ToggleUiAnchorTutorialStep.
 */
using System.Collections;
using System.Collections.Immutable;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Hides one part of the HUD, or all of them.</summary>
public sealed class HideHudElementsTutorialStep : BaseTutorialStep
{
    /// <summary>
    /// HideAll goes by this list alone: an anchor that is not in it stays as it was.
    /// </summary>
    private static readonly ImmutableArray<ETutorialUiAnchor> allElements =
    [
        ETutorialUiAnchor.Hud_Actions, ETutorialUiAnchor.Hud_ActiveAbility, ETutorialUiAnchor.Hud_CardHand, ETutorialUiAnchor.Hud_EndTurn,
        ETutorialUiAnchor.Hud_HeroPortrait, ETutorialUiAnchor.Hud_HeroStatusBar, ETutorialUiAnchor.Hud_Mana, ETutorialUiAnchor.Hud_Minions,
        ETutorialUiAnchor.Hud_Timer, ETutorialUiAnchor.Hud_Forfait, ETutorialUiAnchor.Hud_Grounds,
    ];

    public ETutorialUiAnchor ElementToHide { get; init; }

    /// <summary>
    /// When set, ElementToHide is ignored.
    /// </summary>
    public bool HideAll { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        foreach (var element in HideAll ? allElements : [ElementToHide])
        {
            TutorialAnchors.Of(EScreen.HudScreen, element).Object.SetActive(false);
        }

        yield break;
    }
}
