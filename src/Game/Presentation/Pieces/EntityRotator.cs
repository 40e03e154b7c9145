using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Turns a piece on the spot towards a point, and switches itself off when it is there.</summary>
public sealed class EntityRotator : Component, IUpdated
{
    private const float MinAngleToRotate = 5;

    /// <summary>Times the frame's length, the fraction of the remaining angle that a frame turns.</summary>
    public float RotationSpeed { get; init; }

    public Vector3 LookAtTarget { get; private set; }

    /// <summary>None while it stands on the target.</summary>
    private Quaternion? Wanted => (LookAtTarget - Transform.Position) with { Y = 0 } is var direction && direction.LengthSquared() > 1e-6f
        ? Rotations.Look(direction)
        : null;

    public void SetLookAtTarget(Vector3 target, bool isInstant)
    {
        (LookAtTarget, IsEnabled) = (target, true);
        if (isInstant && Wanted is { } wanted)
        {
            Transform.Rotation = wanted;
        }
    }

    public void Update()
    {
        if (Wanted is not { } wanted || Rotations.Angle(Transform.Rotation, wanted) < MinAngleToRotate)
        {
            IsEnabled = false;
            return;
        }

        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, wanted, MathF.Min(1, RotationSpeed * (float)Platform.Clock.FrameTime));
    }
}
