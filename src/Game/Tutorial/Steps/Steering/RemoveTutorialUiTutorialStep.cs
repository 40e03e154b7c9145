using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Closes whatever a stopped step may have left on the screen, but for blocker and black screen.</summary>
public sealed class RemoveTutorialUiTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        yield return AfterAllTransitions();
        yield return Close(
            EScreen.HintPrompt, EScreen.NarrativePrompt, EScreen.UsernameSelectionPrompt, EScreen.PopupPrompt, EScreen.TutorialButtonFocusModal,
            EScreen.RodezuzuInstructionsPrompt, EScreen.StoryPrompt, EScreen.FTUETutorialPromptView, EScreen.TutorialSkipPrompt,
            EScreen.TutorialArrowFocusPrompt, EScreen.TrainingCompletedPrompt);
    }
}
