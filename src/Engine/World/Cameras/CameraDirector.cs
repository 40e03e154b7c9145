using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>
/// Moves its object to the virtual camera that was shown last, and blends over when that changes. The camera stands on
/// this object, or below it, where an animation can still shake it.
/// </summary>
public sealed class CameraDirector : Component, ILateUpdated
{
    private Shot shot;
    private Shot blendsFrom;
    private float blended = 1;

    public float BlendSeconds { get; set; } = 0.5f;

    /// <summary>The one that it follows.</summary>
    public VirtualCamera? Live { get; private set; }

    public bool IsBlending => blended < 1;

    public void LateUpdate()
    {
        if (Platform.World.VirtualCameras is not [.., var last])
        {
            return;
        }

        if (last != Live)
        {
            (blendsFrom, blended) = (shot, Live is null ? 1 : 0);
            Live = last;
        }

        blended = BlendSeconds > 0 ? MathF.Min(1, blended + ((float)Platform.Clock.FrameTime / BlendSeconds)) : 1;
        shot = IsBlending ? Shot.Lerp(blendsFrom, last.Shot, Ease.Smooth(blended)) : last.Shot;
        Transform.Position = shot.Position;
        Transform.Rotation = shot.Rotation;
        Object.GetInChildren<Camera>()?.FieldOfView = shot.FieldOfView;
    }

    // The first updates already ask where things are on the screen.
    protected override void OnStart() => LateUpdate();
}
