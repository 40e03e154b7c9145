/*
 * Finds where a ray enters a box by cutting it with the three pairs of faces and keeping the
 * stretch that lies between all of them.
 */
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A box that rays meet from outside.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    protected override float? DistanceOn(Ray ray) => DistanceTo(Center, Size, ray);

    internal static float? DistanceTo(Vector3 center, Vector3 size, Ray ray)
    {
        var (enters, leaves) = (float.NegativeInfinity, float.PositiveInfinity);
        for (var axis = 0; axis < 3; axis++)
        {
            var (start, half, speed) = (ray.Origin[axis] - center[axis], size[axis] / 2, ray.Direction[axis]);
            if (speed != 0)
            {
                var (one, other) = ((-half - start) / speed, (half - start) / speed);
                enters = MathF.Max(enters, MathF.Min(one, other));
                leaves = MathF.Min(leaves, MathF.Max(one, other));
            }
            else if (MathF.Abs(start) > half)
            {
                return null;
            }
        }

        // A beginning inside the box makes enters negative and counts as a miss. With size 1 at
        // the origin, a ray from z = -3 along (0, 0, 2) enters at 1.25 and leaves at 1.75.
        return enters >= 0 && enters <= leaves ? enters : null;
    }
}
