/*
 * Opens the story prompt with the lines and a callback, waits until the callback has set a flag,
 * lingers for a second and closes the prompt.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Tutorial.Narrative;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Plays a dialogue to its last line.</summary>
public sealed class DisplayStoryDialogTutorialStep : BaseTutorialStep
{
    private const float LeavingSeconds = 1;

    public required IReadOnlyList<StoryStep> Steps { get; init; }

    /// <summary>Seconds for which each line stays at least.</summary>
    public float MinDisplayTime { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var isDone = false;
        // The callback sets the captured local, which the wait below checks; each play starts with
        // a fresh flag.
        yield return Show(EScreen.StoryPrompt, new StoryPromptControllerInfo(Steps, MinDisplayTime, () => isDone = true));
        yield return Until(() => isDone);
        // Counted in real time, so the pause does not depend on the game's clock.
        yield return new WaitForSeconds(LeavingSeconds, IsRealTime: true);
        yield return Close(EScreen.StoryPrompt);
    }
}
