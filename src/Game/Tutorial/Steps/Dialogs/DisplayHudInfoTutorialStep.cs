using System.Collections;
using System.Numerics;
using Fennow.Engine.Localisation;
using Fennow.Game.Tutorial.Narrative;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Explains a part of a screen with a hint and an arrow, and shows the part if it was hidden.</summary>
public sealed class DisplayHudInfoTutorialStep : TimedTextTutorialStep
{
    public EScreen Screen { get; init; } = EScreen.HudScreen;

    public required ETutorialUiAnchor HudFocus { get; init; }

    /// <summary>The element inside the part at which the arrow points.</summary>
    public string FocusChild { get; init; } = "";

    public ENarrativePromptDirection ArrowDirection { get; init; }

    /// <summary>Of its tip from the part's middle, in fractions of the part's size.</summary>
    public Vector2 ArrowPositionOffset { get; init; } = new(0, 0.5f);

    [Term]
    public string Title { get; init; } = "";

    public EHintSide HintAnchor { get; init; }

    public Vector2 HintOffset { get; init; }

    public bool ShowTapToActivate { get; init; } = true;

    protected override IEnumerator PlayStep_internal()
    {
        var anchor = TutorialAnchors.Of(Screen, HudFocus);
        anchor.Object.SetActive(true);
        yield return ShowHint(HintAnchor, Title, Description, new HintPromptHudTargetPositioner(anchor, HintOffset), ShowTapToActivate);
        yield return Show(EScreen.NarrativePrompt);
        ViewOf<NarrativePromptView>(EScreen.NarrativePrompt)
            .PlaceArrow(ArrowDirection, new HintPromptHudTargetPositioner(anchor.Narrow(FocusChild), ArrowPositionOffset));
        yield return UntilRead(EScreen.NarrativePrompt, EScreen.HintPrompt);
        yield return Close(EScreen.NarrativePrompt, EScreen.HintPrompt);
    }
}
