/*
 * Tells the match's flow module to finish the tutorial's game start, and ends without waiting for
 * what follows.
 */
using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Lets the first turn begin.</summary>
public sealed class FinalizeTutorialGameStartTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        GamePlayEngine.Module<IGameFlowModule>().FinalizeTutorialGameStarting();
        yield break;
    }
}
