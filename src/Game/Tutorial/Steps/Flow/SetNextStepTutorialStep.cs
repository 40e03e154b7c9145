using System.Collections;
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Moves the main step on, and waits until the services know it.</summary>
public sealed class SetNextStepTutorialStep : BaseTutorialStep
{
    public required ETutorialMainStep Step { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Log.Info($"SetNextStepTutorialStep() {Step}");
        yield return Tutorial.SkipToStep(Step);
    }
}
