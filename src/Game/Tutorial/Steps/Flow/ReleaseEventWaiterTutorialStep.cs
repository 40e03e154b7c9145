using System.Collections;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Lets go on whoever a <see cref="WaitForEventTutorialStep"/> holds.</summary>
public sealed class ReleaseEventWaiterTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        CompositeTutorialStep.WaitAfterEvent = false;
        yield break;
    }
}
