using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>The fly-over, which any input skips. It ends over one side of the board.</summary>
public sealed class IntroductionCameraContext : BaseCameraContext
{
    private BoardSideId boardSideId;

    public required CameraIntroAnimation Animation { get; set; }

    /// <param name="side">As the player sees it.</param>
    internal void Init(BoardSideId side) => boardSideId = side;

    protected override IEnumerator Execute_Internal()
    {
        var input = GamePlayEngine.Module<IInputModule>();
        AimAt(MainCameraFollow.Position);

        // A trigger names the side on which the flight begins.
        var animationComplete = !Animation.Animator.SetTrigger(boardSideId == BoardSideId.Left ? "right" : "left");
        Animation.OnAnimDone += () => animationComplete = true;
        do
        {
            yield return null;
            if (input.AnyInput)
            {
                Animation.Cancel();
                SendComplete(wasCanceled: true);
                yield break;
            }
        }
        while (!animationComplete);

        SendComplete(wasCanceled: false);
    }
}
