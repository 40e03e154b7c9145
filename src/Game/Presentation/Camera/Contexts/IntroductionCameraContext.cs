using System.Collections;
using System.Numerics;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>The fly-over from one portal to the other, which any input skips.</summary>
public sealed class IntroductionCameraContext : BaseCameraContext
{
    private BoardSideId boardSideId;

    public required CameraIntroAnimation Animation { get; set; }

    /// <param name="side">Where it ends, as the player sees it.</param>
    internal void Init(BoardSideId side) => boardSideId = side;

    protected override IEnumerator Execute_Internal()
    {
        var input = GamePlayEngine.Module<IInputModule>();
        var middle = MainCameraFollow.Position;
        var players = GamePlayEngine.Module<IPlayerModule>();

        // The portals of a map may lie in different rows, as far before its middle as behind it.
        var rise = (RowOf(players.GetRemotePlayerInfo()) - RowOf(players.GetLocalPlayerInfo())) * (boardSideId == BoardSideId.Right ? 1 : -1);

        // A trigger names the side on which the flight begins.
        var animationComplete = !Animation.Animator.SetTrigger(boardSideId == BoardSideId.Left ? "right" : "left");
        Animation.OnAnimDone += () => animationComplete = true;
        do
        {
            AimAt(middle + (Vector3.UnitZ * rise * (Animation.Progress - 0.5f)));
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

    private static float RowOf(IPlayerInfo player) =>
        GamePlayEngine.Module<IGridModule>().IndexToWorld(GamePlayEngine.Module<IMapModule>().GetPortalTileOf(player)).Z;
}
