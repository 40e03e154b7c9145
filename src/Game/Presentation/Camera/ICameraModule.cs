using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera;

/// <summary>The camera over the board. It is there from a match's set-up until the match is left.</summary>
public interface ICameraModule : IBaseGameplayModule
{
    /// <summary>What it follows is what pans and scrolls move.</summary>
    VirtualCamera MainVirtualCamera { get; }

    CameraBackground CameraBackground { get; }

    /// <summary>Of a tile at the default zoom, in units of the interface; zero outside a match.</summary>
    float TileSize { get; }

    /// <summary>While it is locked the player can neither pan nor zoom. Outside a match this does nothing.</summary>
    void ToggleAllCameraMovementLock(bool isLocked);

    /// <summary>In pixels from the top left, with the distance from the camera in z; zero outside a match.</summary>
    Vector3 WorldToScreenPoint(Vector3 position);

    /// <summary>From 0 to 1, from the bottom left; zero outside a match. It takes part in a shake.</summary>
    Vector2 WorldToViewportPoint(Vector3 position);

    /// <summary>The direction in the world that points straight down on the screen.</summary>
    Vector3 ProjectOnPlane();

    /// <summary>The view goes as far towards the position as it can without leaving the board.</summary>
    /// <param name="onComplete">Is told whether the scroll was cancelled.</param>
    FrameTask? ScrollTo(Vector3 position, bool instant = false, Action<bool>? onComplete = null);

    /// <returns>Nothing for a piece that is gone.</returns>
    FrameTask? ScrollTo(EntityId entityId, bool instant = false, Action<bool>? onComplete = null);

    /// <summary>
    /// Scrolls no farther than it takes to bring these points into view, the last ones above all. Where they are seen already
    /// the view stands still, and the player can go on clicking in it.
    /// </summary>
    FrameTask? Show(IEnumerable<Vector3> points);

    /// <summary>The context does nothing until it is executed.</summary>
    /// <param name="init">Tells it where to look: <c>closeUp => closeUp.Init(position)</c>.</param>
    T SpawnCameraContext<T>(Action<T> init)
        where T : BaseCameraContext;

    /// <summary>Scrolls no further than it takes to see the whole tile.</summary>
    /// <returns>Nothing when it is seen already.</returns>
    FrameTask? BringIntoView(int tile);

    void ResetZoom();

    /// <summary>Until <see cref="DrawBack"/> a few tiles fill the frame, and the default zoom is that much nearer. It takes a second, as the way back.</summary>
    void ComeNear();

    void DrawBack();

    /// <param name="id">A state of <c>animations/camera/Shake</c>: "low", "medium" or "high". Outside a match nothing shakes.</param>
    void Shake(CameraShakeId id);
}
