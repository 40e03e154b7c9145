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

    /// <summary>
    /// From where the player picks things. On the way to another shot and back the pointer still means what it meets from
    /// here, because nobody aims at a moving view; in the other shot it meets nothing, unless that takes it. Without one it
    /// means what is seen.
    /// </summary>
    public VirtualCamera? Resting { get; set; }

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
        if (Object.GetInChildren<Camera>() is { } camera)
        {
            camera.FieldOfView = shot.FieldOfView;
            camera.PointerShot = IsBlending ? Resting?.Shot : null;
            camera.ShowsCloseUp = Resting is not null && (IsBlending || last != Resting);
            camera.TakesPointer = IsBlending || !camera.ShowsCloseUp || last.TakesPointer;
        }
    }

    // The first updates already ask where things are on the screen.
    protected override void OnStart() => LateUpdate();
}
