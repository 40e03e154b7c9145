using System.Collections;
using System.Numerics;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Points at a part of a menu, with a hint, until all of its events have happened.</summary>
public sealed class FocusOnChestTimerTutorialStep : BaseTutorialStep
{
    public required EScreen Screen { get; init; }

    public required ETutorialUiAnchor HudFocus { get; init; }

    /// <summary>The element inside the part at which the arrow points.</summary>
    public string FocusChild { get; init; } = "";

    public ENarrativePromptDirection ArrowDirection { get; init; }

    /// <summary>Of its tip from the part's middle, in fractions of the part's size.</summary>
    public Vector2 ArrowPositionOffset { get; init; } = new(0, 0.5f);

    public required IReadOnlyList<ETutorialEvent> EventTypes { get; init; }

    [Term]
    public string TitleTxt { get; init; } = "";

    [Term]
    public required string HintTxt { get; init; }

    public EHintSide HintSide { get; init; }

    public Vector2 HintOffset { get; init; }

    public bool ShowTapToActivate { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        yield return Until(() => Screens.IsViewRevealed(Screen));
        var anchor = TutorialAnchors.Of(Screen, HudFocus);
        yield return ShowHint(HintSide, TitleTxt, HintTxt, new HintPromptHudTargetPositioner(anchor, HintOffset), ShowTapToActivate);
        yield return Show(EScreen.TutorialArrowFocusPrompt);
        yield return AfterTransitionsOf(EScreen.TutorialArrowFocusPrompt, EScreen.HintPrompt);
        ViewOf<TutorialArrowFocusPromptView>(EScreen.TutorialArrowFocusPrompt).PlaceArrow(anchor.Narrow(FocusChild), ArrowDirection, ArrowPositionOffset);
        yield return UntilEvents(EventTypes, holdsRaiser: false);
        yield return Close(EScreen.TutorialArrowFocusPrompt, EScreen.HintPrompt);
    }
}
