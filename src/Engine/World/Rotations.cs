using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Turns as game code asks for them, in degrees. Between two of them lies <see cref="Quaternion.Slerp"/>.</summary>
public static class Rotations
{
    private const float Tiny = 1e-10f;

    /// <summary>The turn after which forward points along a direction; none for a direction without length.</summary>
    public static Quaternion Look(Vector3 forward, Vector3? up = null)
    {
        if (forward.LengthSquared() < Tiny)
        {
            return Quaternion.Identity;
        }

        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up ?? Vector3.UnitY, z);
        if (x.LengthSquared() < Tiny)
        {
            // Who looks along up keeps the world's right, as far as that can be.
            x = ProjectOnPlane(MathF.Abs(z.X) < 0.9f ? Vector3.UnitX : Vector3.UnitZ, z);
        }

        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>About z, then x, then y.</summary>
    public static Quaternion FromDegrees(Vector3 degrees)
    {
        var angles = Vector3.DegreesToRadians(degrees);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }

    /// <summary>The angles from which <see cref="FromDegrees"/> makes this turn, each from -180 to 180.</summary>
    public static Vector3 ToDegrees(Quaternion turn)
    {
        var axes = Matrix4x4.CreateFromQuaternion(turn);
        var level = MathF.Sqrt((axes.M31 * axes.M31) + (axes.M33 * axes.M33));
        var pitch = MathF.Atan2(-axes.M32, level);

        // Looking straight up or down, the turns about y and z are the same one.
        return Vector3.RadiansToDegrees(level > 1e-4f
            ? new Vector3(pitch, MathF.Atan2(axes.M31, axes.M33), MathF.Atan2(axes.M12, axes.M22))
            : new Vector3(pitch, MathF.Atan2(-axes.M13, axes.M11), 0));
    }

    /// <summary>The shortest way from one turn to the other.</summary>
    public static float Angle(Quaternion from, Quaternion to) =>
        float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(from, to)))));

    /// <summary>From 0 to 180; 0 when one of them has no length.</summary>
    public static float Angle(Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)));

    /// <summary>What is left of a direction in the plane that stands across a normal.</summary>
    public static Vector3 ProjectOnPlane(Vector3 direction, Vector3 normal) =>
        normal.LengthSquared() < Tiny ? direction : direction - (normal * Vector3.Dot(direction, normal) / normal.LengthSquared());
}
