using System.Collections;
using System.Numerics;
using Fennow.Engine.Assets;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>A scroll to a position.</summary>
public sealed class FocusPositionContext : BaseCameraContext
{
    private Vector3 position;
    private bool instant;

    /// <summary>In seconds of real time.</summary>
    public float TravelTime { get; set; } = 0.2f;

    public Curve Curve { get; set; } = Curve.Smooth;

    internal void Init(Vector3 target, bool isInstant) => (position, instant) = (target, isInstant);

    protected override IEnumerator Execute_Internal()
    {
        var (follow, camera, clock) = (MainCameraFollow, CameraModule.MainVirtualCamera, Platform.Clock);
        var (start, startTime) = (camera.Focus, clock.RealTime);

        // Who sees the whole board already has no way to go, and nobody waits for it.
        var isThere = instant || camera.FocusOn(position) == start;
        while (!isThere && (clock.RealTime - startTime) / TravelTime is var progress and < 1)
        {
            follow.Position = Vector3.Lerp(start, position, Math.Clamp(Curve.Evaluate((float)progress), 0, 1));
            yield return null;
        }

        follow.Position = position;
        SendComplete(wasCanceled: false);
    }
}
