using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Says what the board listens to, and whether the player may move the camera.</summary>
public sealed class SwitchInputModeTutorialStep : BaseTutorialStep
{
    public required EInputMode Mode { get; init; }

    public bool BlockCamera { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        InputModule.SetInputMode(Mode);
        GamePlayEngine.Module<ICameraModule>().ToggleAllCameraMovementLock(BlockCamera);
        yield break;
    }
}
