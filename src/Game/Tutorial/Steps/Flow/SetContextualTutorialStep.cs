/*
 * Logs the contextual tutorial, has Tutorial mark it as completed and ends in the same pass, so
 * the lesson goes straight on.
 */
using System.Collections;
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Remembers a contextual tutorial as played.</summary>
public sealed class SetContextualTutorialStep : BaseTutorialStep
{
    public required EContextualTutorial StepCompleted { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Log.Info($"SetContextualTutorialStep() saving step {StepCompleted}");
        Tutorial.CompleteContextualStep(StepCompleted);
        yield break;
    }
}
