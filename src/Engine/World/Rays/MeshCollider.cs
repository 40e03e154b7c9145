/*
 * Tests a ray against the triangles of a mesh one by one and keeps the smallest distance;
 * FigureCollider borrows the same triangle test.
 */
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>The triangles of a mesh, which rays meet from the front.</summary>
public sealed class MeshCollider : Collider
{
    /// <summary>Keeps a ray from slipping through the seam between two triangles.</summary>
    private const float Overlap = 1e-5f;

    public Mesh? Mesh { get; set; }

    protected override float? DistanceOn(Ray ray)
    {
        if (Mesh is not { Vertices: var vertices, Triangles: var corners })
        {
            return null;
        }

        float? nearest = null;
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            // While nearest is null the comparison is false, so its negation lets the first hit
            // in.
            if (DistanceTo(vertices[corners[i]], vertices[corners[i + 1]], vertices[corners[i + 2]], ray) is { } distance && !(nearest <= distance))
            {
                nearest = distance;
            }
        }

        return nearest;
    }

    internal static float? DistanceTo(Vector3 a, Vector3 b, Vector3 c, Ray ray)
    {
        var across = Vector3.Cross(ray.Direction, c - a);
        var facing = Vector3.Dot(b - a, across);
        // Zero or less means that the ray runs along the triangle or meets its back; past this
        // line the divisions cannot be by zero.
        if (facing <= 0)
        {
            return null;
        }

        var along = Vector3.Cross(ray.Origin - a, b - a);
        var towardsB = Vector3.Dot(ray.Origin - a, across) / facing;
        var towardsC = Vector3.Dot(ray.Direction, along) / facing;
        var distance = Vector3.Dot(c - a, along) / facing;
        // The shares place the point between a, b and c: inside, neither is negative and their sum
        // is at most 1.
        return towardsB >= -Overlap && towardsC >= -Overlap && towardsB + towardsC <= 1 + Overlap && distance >= 0 ? distance : null;
    }
}
