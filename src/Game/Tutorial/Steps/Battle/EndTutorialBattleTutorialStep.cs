/*
 * Shows the closing prompt, waits until it is destroyed, and only then tracks the end of the
 * tutorial's turn.
 */
using System.Collections;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Celebrates the end of the training, until the player has closed that.</summary>
public sealed class EndTutorialBattleTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        var isComplete = false;
        // Registered before the prompt is shown, so its closing can't be missed. The prompt takes
        // the listeners when it raises this, so none has to be removed.
        TrainingCompletedPromptController.Complete.AddListener(() => isComplete = true);
        yield return Show(EScreen.TrainingCompletedPrompt);
        yield return Until(() => isComplete);
        Track(ETutorialStepAnalytic.TutorialEndTurn);
    }
}
