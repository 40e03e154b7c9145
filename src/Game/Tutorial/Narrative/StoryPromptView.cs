/*
 * Shows a line of dialogue and waits for its dismissal. DisplayStoryStep stores the callback and
 * the earliest time for it, and Update_Internal checks the input against both. The callback is
 * used up by one press, and may itself display the next line, which sets both fields again.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Narrative;

/// <summary>Shows who speaks in front, and those who have spoken dimmed behind. A press anywhere dismisses the line.</summary>
public sealed class StoryPromptView : ScreenView
{
    private Action? onSkip;
    private double skippableFrom;

    public List<StoryPromptSide> Sides { get; } = [];

    public required SceneObject TalkerHolder { get; set; }

    public required SceneObject ListenerHolder { get; set; }

    public required Animator Shade { get; set; }

    public required SceneObject TapToContinue { get; set; }

    [SoundName]
    public SoundId SkipSound { get; set; } = SoundId.Invalid;

    public void DisplayStoryStep(StoryStep step, float minDisplayTime, Action onSkip)
    {
        this.onSkip = onSkip;
        skippableFrom = Platform.Clock.RealTime + minDisplayTime;
        foreach (var side in Sides)
        {
            var speaks = side.Side == step.StorySide;
            side.SetParent(speaks ? TalkerHolder : ListenerHolder);
            if (speaks)
            {
                side.DisplaySide(step);
            }
            else
            {
                side.HideSide();
            }
        }
    }

    public void AnimOutDialog()
    {
        Sides.ForEach(static side => side.AnimOutSide());
        Shade.SetTrigger("Outro");
    }

    protected override void Update_Internal()
    {
        // Null before the minimum time and again after the dismissal, which hides the tap notice
        // in both cases. A line shown at 10.0 with a minimum of 1.5 can be dismissed from 11.5.
        var skip = Platform.Clock.RealTime >= skippableFrom ? onSkip : null;
        TapToContinue.SetActive(skip is not null);
        if (skip is not null && GamePlayEngine.Module<IInputModule>().AnyInput)
        {
            // Cleared before the call, because skip may lead back to DisplayStoryStep and store
            // the next callback; clearing afterwards would wipe that one and the dialogue would
            // stop.
            onSkip = null;
            InterfaceSounds.Play(SkipSound);
            skip();
        }
    }
}
