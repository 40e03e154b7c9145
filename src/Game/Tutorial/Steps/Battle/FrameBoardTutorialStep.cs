using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Shows a few tiles of the board, while the lessons are about no more and most of the HUD is hidden, or the whole board again.</summary>
public sealed class FrameBoardTutorialStep : BaseTutorialStep
{
    public required bool IsNear { get; init; }

    /// <summary>The tile to which the view goes; without one it stays where it is.</summary>
    [TileIndex]
    public int? Tile { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var camera = GamePlayEngine.Module<ICameraModule>();
        if (IsNear)
        {
            camera.ComeNear();
        }
        else
        {
            camera.DrawBack();
        }

        if (Tile is { } tile)
        {
            yield return camera.ScrollTo(GamePlayEngine.Module<IGridModule>().IndexToWorld(tile));
        }
    }
}
