using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tutorial.Steps;

/// <summary>A lesson: steps that are played one after the other. It is a file in <c>content/tutorial/lessons</c>.</summary>
public sealed class CompositeTutorialStep
{
    private static readonly PerGame<bool> waitAfterEvent = new(static () => false);

    private BaseTutorialStep? currentStep;
    private FrameTask? currentStepRoutine;

    /// <summary>While it is set, whoever raised an event that a step holds goes on waiting.</summary>
    public static bool WaitAfterEvent
    {
        get => waitAfterEvent.Value;
        set => waitAfterEvent.Value = value;
    }

    /// <summary>For what leads back to where the lesson before would have left the player.</summary>
    public bool PlayOnlyOnResumeTutorial { get; init; }

    public IReadOnlyList<BaseTutorialStep> Steps { get; init; } = [];

    public IEnumerator Play(bool isResumingTutorial)
    {
        if (PlayOnlyOnResumeTutorial && !isResumingTutorial)
        {
            yield break;
        }

        foreach (var step in Steps)
        {
            currentStep = step;
            yield return currentStepRoutine = step.PlayStep();
        }

        (currentStep, currentStepRoutine) = (null, null);
    }

    /// <summary>Ends the step that is being played. The task of <see cref="Play"/> is its owner's to stop, and before this.</summary>
    public void StopRoutine()
    {
        if (currentStepRoutine is not null)
        {
            GameEngine.CoroutineStopper(currentStepRoutine);
        }

        currentStep?.DisposeStep();
    }
}
