using System.Collections;
using System.Numerics;
using Fennow.Engine.Assets;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>A scroll. Its arguments are the position, and whether to be there at once.</summary>
public sealed class FocusPositionContext : BaseCameraContext
{
    private Vector3 position;
    private bool instant;

    /// <summary>In seconds of real time.</summary>
    public float TravelTime { get; set; } = 0.2f;

    public Curve Curve { get; set; } = Curve.Smooth;

    internal override void Init(object[] args) => (position, instant) = ((Vector3)args[0], (bool)args[1]);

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
