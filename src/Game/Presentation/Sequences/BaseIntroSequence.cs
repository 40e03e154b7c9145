using System.Collections;
using System.Numerics;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Brings heroes onto the board through their portals.</summary>
public abstract class BaseIntroSequence : BaseScriptedSequence
{
    protected static PortalAnimationEntitySystem PortalAnimation => EntityModule.EntitySystem<PortalAnimationEntitySystem>();

    protected static MapData MapLayout => GamePlayEngine.Module<IMapModule>().MapLayout;

    /// <summary>The default zoom, which the player cannot change until somebody unlocks the camera.</summary>
    protected static void TakeCamera()
    {
        CameraModule.ResetZoom();
        CameraModule.ToggleAllCameraMovementLock(true);
    }

    /// <summary>Scrolls to where a side starts, and lets a player's hero arrive.</summary>
    protected static IEnumerator BringHero(PlayerId owner, BoardSideId side, Vector3 offset = default)
    {
        var start = MapLayout.SpawnPoints.First(point => point.BoardSideId == side).TileId;
        yield return CameraModule.ScrollTo(GamePlayEngine.Module<IGridModule>().IndexToWorld(start) + offset);
        yield return PortalAnimation.PlaySpawnAnim(owner, PlayerModule.OpponentId(owner), allowSkip: false);
    }
}

/// <summary>The player's hero arrives in the tutorial. The camera stays locked.</summary>
public sealed class TutorialRodezuzuIntroSequence : BaseIntroSequence
{
    /// <summary>From the hero's tile to where the camera looks.</summary>
    public Vector3 CamPositionOffset { get; init; }

    protected override IEnumerator ExecuteWithOptional()
    {
        TakeCamera();
        CameraModule.ScrollTo(MapLayout.Center, instant: true);
        return BringHero(PlayerModule.LocalPlayerId, BoardSideId.Left, CamPositionOffset);
    }
}

/// <summary>The opponent's hero arrives in the tutorial. The camera stays locked.</summary>
public sealed class TutorialVoriraIntroSequence : BaseIntroSequence
{
    protected override IEnumerator ExecuteWithOptional()
    {
        TakeCamera();
        return BringHero(PlayerModule.RemotePlayerId, BoardSideId.Right);
    }
}
