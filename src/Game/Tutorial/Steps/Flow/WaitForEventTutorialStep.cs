using System.Collections;
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Waits until all of its events have happened.</summary>
public sealed class WaitForEventTutorialStep : BaseTutorialStep
{
    /// <summary>One that is listed twice has to happen twice.</summary>
    public required IReadOnlyList<ETutorialEvent> EventTypes { get; init; }

    /// <summary>Keeps whoever raised the last event waiting, while the next steps play, until a <see cref="ReleaseEventWaiterTutorialStep"/>.</summary>
    public bool WaitForReleaseAfterEvent { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        CompositeTutorialStep.WaitAfterEvent |= WaitForReleaseAfterEvent;
        yield return UntilEvents(EventTypes, holdsRaiser: WaitForReleaseAfterEvent);
        Log.Info("...done WaitForEventTutorialStep");
    }
}
