using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A line with a beginning. Distances on it are counted in lengths of its direction.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + (Direction * distance);

    /// <summary>Where it meets a plane; null when it runs beside it or away from it.</summary>
    public Vector3? Meet(Plane plane)
    {
        var distance = -Plane.DotCoordinate(plane, Origin) / Plane.DotNormal(plane, Direction);
        return float.IsFinite(distance) && distance >= 0 ? At(distance) : null;
    }
}

/// <summary>Where a ray meets a shape.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance);
