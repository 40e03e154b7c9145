using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Flow;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Frees the board of forced taps, and gets the scene of the player's next match ready.</summary>
public sealed class CleanUpTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        InputModule.ToggleForceTileSelection(false, Grid.OffBoard);
        InputModule.ToggleForceUnitSelection(false, EntityId.Invalid);

        // A training battle has a board of its own, and a second land would lie over it.
        if (Tutorial.GetBattleType() != EBattleType.Training)
        {
            GameEngine.Module<ISceneModule>().PreloadScene(LoadLevelTutorialStep.TierScene);
        }

        yield break;
    }
}
