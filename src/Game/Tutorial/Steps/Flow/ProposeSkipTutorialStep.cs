using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Asks whether the player wants the lessons, and moves the main step on as they choose.</summary>
public sealed class ProposeSkipTutorialStep : BaseTutorialStep
{
    private const float FadeSeconds = 0.5f;

    /// <summary>Without a click, before the question can be answered.</summary>
    private const float CalmSeconds = 1;

    /// <summary>Who never stops clicking answers all the same.</summary>
    private const float LongestWaitSeconds = 4;

    public required ETutorialMainStep DefaultNextStep { get; init; }

    public required ETutorialMainStep StepToSkipTo { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Track(ETutorialStepAnalytic.StartGamev2);
        bool? skips = null;
        yield return Show(EScreen.TutorialSkipPrompt, new TutorialSkipPromptControllerInfo(Confirm: () => skips ??= false, Cancel: () => skips ??= true));
        var question = ViewOf<TutorialSkipPromptView>(EScreen.TutorialSkipPrompt);
        question.TakesAnswers = false;
        yield return UntilCalm();
        question.TakesAnswers = true;
        yield return Until(() => skips is not null);
        yield return Close(EScreen.TutorialSkipPrompt);
        if (skips == true)
        {
            Track(ETutorialStepAnalytic.SkipTutorialv2);
            yield return IHud.Current?.FadeTransition(fadeIn: true, FadeSeconds);
            Tutorial.SkipScriptedTutorial(StepToSkipTo);
            yield break;
        }

        yield return Tutorial.SkipToStep(DefaultNextStep);
        Track(ETutorialStepAnalytic.TutorialBattleStartv2);
    }

    /// <summary>Who clicks the film away often clicks once too often, and would answer a question that they have not read.</summary>
    private static IEnumerator UntilCalm()
    {
        var clock = GameEngine.Platform.Clock;
        var (start, lastInput) = (clock.RealTime, clock.RealTime);
        return Until(() =>
        {
            lastInput = InputModule.AnyInput ? clock.RealTime : lastInput;
            return clock.RealTime - lastInput >= CalmSeconds || clock.RealTime - start >= LongestWaitSeconds;
        });
    }
}
