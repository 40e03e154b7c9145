/*
 * Hands the view one line at a time and moves on when the view calls back, so the player's
 * dismissals drive the dialogue.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Narrative;

/// <summary>Plays a dialogue of the tutorial line by line.</summary>
public sealed class StoryPromptController : ScreenController<StoryPromptView>
{
    private int storyStep;

    private StoryPromptControllerInfo Story => Info<StoryPromptControllerInfo>();

    protected override IEnumerator Initialize_Internal()
    {
        DisplayStoryStep();
        yield break;
    }

    private void DisplayStoryStep() => Screen.DisplayStoryStep(Story.Steps[storyStep], Story.MinDisplayTime, OnSkipStory);

    private void OnSkipStory()
    {
        // With two steps, the first dismissal makes this 1 and shows the second line; the next
        // makes it 2 and ends the dialogue.
        if (++storyStep < Story.Steps.Count)
        {
            DisplayStoryStep();
            return;
        }

        Screen.AnimOutDialog();
        Story.OnDone();
    }
}
