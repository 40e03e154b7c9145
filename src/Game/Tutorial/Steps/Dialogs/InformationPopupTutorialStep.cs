/*
 * Opens the pages that belong to one information type and waits for the controller's static
 * Complete event; the step itself does not close the view.
 */
using System.Collections;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Shows the pictured pages of a training battle, until the player has gone through them.</summary>
public sealed class InformationPopupTutorialStep : BaseTutorialStep
{
    public required InformationPopupData.InformationType InformationType { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var isComplete = false;
        // Listening starts before the prompt is shown, so a completion raised while it is still
        // opening is not missed.
        FTUETutorialPromptController.Complete.AddListener(() => isComplete = true);
        yield return Show(EScreen.FTUETutorialPromptView, new FTUETutorialPromptControllerInfo(Tutorial.GetInformationPopupDataForType(InformationType)));
        yield return Until(() => isComplete);
    }
}
