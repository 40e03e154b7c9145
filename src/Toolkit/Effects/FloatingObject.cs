/*
 * Writes its target's world position anew in each frame, from the place read at the start plus a
 * sine and PosAdjust, so other movement of the target is overwritten. The turn is instead added to
 * the local rotation.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Toolkit.Effects;

/// <summary>Lets something bob where it began, and turn by so many degrees a second.</summary>
public sealed class FloatingObject : Component, IUpdated
{
    private const float RadiansPerSecond = 1.5f, Height = 0.1f;

    /// <summary>
    /// Read once, in OnStart: a Target set later would be drawn to this place.
    /// </summary>
    private Vector3 basePosition;
    private float phase;

    /// <summary>Its own object without one.</summary>
    public Transform? Target { get; set; }

    public float RotationSpeedX { get; set; }

    public float RotationSpeedY { get; set; }

    public float RotationSpeedZ { get; set; }

    public Vector3 PosAdjust { get; set; }

    public void Update()
    {
        var (moved, seconds) = (Target ?? Transform, (float)Platform.Clock.FrameTime);
        // A full bob takes 2π / 1.5, about 4.2 seconds.
        phase += seconds * RadiansPerSecond;
        moved.LocalRotation *= Rotations.FromDegrees(new Vector3(RotationSpeedX, RotationSpeedY, RotationSpeedZ) * seconds);
        moved.Position = basePosition + (Vector3.UnitY * MathF.Sin(phase) * Height) + PosAdjust;
    }

    protected override void OnStart() => basePosition = (Target ?? Transform).Position;
}
