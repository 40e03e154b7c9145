using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>A shape that rays and the pointer meet while it is switched on. Nothing bumps into it.</summary>
public abstract class Collider : Component
{
    public RayHit? Cast(Ray ray)
    {
        if (!Exists || !Matrix4x4.Invert(Transform.WorldMatrix, out var toLocal))
        {
            return null;
        }

        // The direction keeps its stretched length, so that a distance is the same in both spaces.
        var local = new Ray(Vector3.Transform(ray.Origin, toLocal), Vector3.TransformNormal(ray.Direction, toLocal));
        return DistanceOn(local) is { } distance ? new RayHit(this, ray.At(distance), distance) : null;
    }

    /// <param name="ray">In the object's own space.</param>
    protected abstract float? DistanceOn(Ray ray);

    protected override void OnEnabled() => Platform.World.Colliders.Add(this);

    protected override void OnDisabled() => Platform.World.Colliders.Remove(this);
}
