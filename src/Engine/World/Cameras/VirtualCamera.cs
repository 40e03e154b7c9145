using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.World;

/// <summary>A place to look from. It draws nothing: a <see cref="CameraDirector"/> takes its camera to the one shown last.</summary>
public sealed class VirtualCamera : Component
{
    /// <summary>What it keeps in the middle of the viewport, looking along its own forward axis. Without it, it stands where its object does.</summary>
    public Transform? Follow { get; set; }

    /// <summary>How far it follows, in x and z; it then keeps to the ground. Without this it follows anywhere.</summary>
    public Rect? Bounds { get; set; }

    /// <summary>The point that it has followed to.</summary>
    public Vector3 Focus => FocusOn((Follow ?? Transform).Position);

    /// <summary>From there to the point that it looks at.</summary>
    public Vector3 Aim { get; set; }

    /// <summary>From that point.</summary>
    public float Distance { get; set; } = 10;

    /// <summary>From the bottom to the top, in degrees.</summary>
    public float FieldOfView { get; set; } = 24;

    /// <summary>Whether the pointer means what it shows, also where the player picks things from another one.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Where its focus would be with the followed object at that point.</summary>
    public Vector3 FocusOn(Vector3 point) => Bounds is { } bounds
        ? new Vector3(Math.Clamp(point.X, bounds.X, bounds.Max.X), 0, Math.Clamp(point.Z, bounds.Y, bounds.Max.Y))
        : point;

    internal Shot Shot => new(
        Follow is { Object.Exists: true } ? Focus + Aim - (Transform.Forward * Distance) : Transform.Position,
        Transform.Rotation,
        FieldOfView);

    protected override void OnEnabled() => Platform.World.VirtualCameras.Add(this);

    protected override void OnDisabled() => Platform.World.VirtualCameras.Remove(this);
}

/// <summary>From where a camera looks, and how.</summary>
internal readonly record struct Shot(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public static Shot Lerp(Shot from, Shot to, float fraction) => new(
        Vector3.Lerp(from.Position, to.Position, fraction),
        Quaternion.Slerp(from.Rotation, to.Rotation, fraction),
        float.Lerp(from.FieldOfView, to.FieldOfView, fraction));
}
