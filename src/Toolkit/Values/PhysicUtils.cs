using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.Toolkit.Values;

/// <summary>The velocity with which a thrown body reaches its target.</summary>
public static class PhysicUtils
{
    private static float Gravity => WorldState.Gravity.Length();

    /// <param name="speed">The seconds that the flight shall take.</param>
    public static Vector3 BestThrowForceForSpeed(Vector3 from, Vector3 target, float speed) =>
        ((target - from) / speed) + new Vector3(0, 0.5f * Gravity * speed, 0);

    /// <param name="angle">Degrees above the horizontal. Exact for a target at the same height, near enough for others.</param>
    public static Vector3 BestThrowForceForAngle(Vector3 from, Vector3 target, float angle)
    {
        var way = target - from;
        var distance = (way with { Y = 0 }).Length();
        if (distance == 0)
        {
            return Vector3.Zero;
        }

        var radians = float.DegreesToRadians(angle);
        var slope = MathF.Tan(radians);
        var speed = MathF.Sqrt((distance + (way.Y / slope)) * Gravity / MathF.Sin(2 * radians));
        return Vector3.Normalize(way with { Y = distance * slope }) * speed;
    }
}
