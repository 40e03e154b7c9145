/*
 * Yields a single wait of TimeToWait seconds without asking for real time, so it follows the
 * game's clock.
 */
using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Lets seconds of the game's time pass.</summary>
public sealed class WaiterTutorialStep : BaseTutorialStep
{
    public required float TimeToWait { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        yield return new WaitForSeconds(TimeToWait);
    }
}
