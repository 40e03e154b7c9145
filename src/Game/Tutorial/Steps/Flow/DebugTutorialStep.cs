using System.Collections;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Writes a line into the log, and takes one frame.</summary>
public sealed class DebugTutorialStep : BaseTutorialStep
{
    public required string DebugMessage { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Log.Info(DebugMessage);
        yield return null;
    }
}
