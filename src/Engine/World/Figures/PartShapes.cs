using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Gives a part its form and its place in the figure.</summary>
internal static class PartShapes
{
    /// <summary>Cut stone keeps its facets at every detail.</summary>
    private const float RoundFromCrease = 45;

    /// <summary>Degrees about x, then z, then y, as figures and clips write them.</summary>
    public static Matrix4x4 Turn(Vector3 degrees)
    {
        var angles = Vector3.DegreesToRadians(degrees);
        return Matrix4x4.CreateRotationX(angles.X) * Matrix4x4.CreateRotationZ(angles.Z) * Matrix4x4.CreateRotationY(angles.Y);
    }

    public static Matrix4x4 PlacementOf(FigurePart part)
    {
        if (part.To is not { } to)
        {
            return Turn(part.Turn) * Matrix4x4.CreateTranslation(part.At);
        }

        var direction = Vector3.Normalize(to - part.At);
        var axis = Vector3.Cross(Vector3.UnitY, direction);
        var tilt = Matrix4x4.CreateFromAxisAngle(axis.Length() < 1e-4f ? Vector3.UnitX : Vector3.Normalize(axis), MathF.Atan2(axis.Length(), direction.Y));
        return Turn(new Vector3(0, part.Roll, 0)) * tilt * Matrix4x4.CreateTranslation(part.At);
    }

    /// <param name="detail">Multiplies the facets of what is meant to be round.</param>
    public static Solid SolidOf(FigurePart part, int detail)
    {
        var size = part.To is { } to ? part.Size with { Y = Vector3.Distance(to, part.At) } : part.Size;
        var largest = MathF.Max(MathF.Max(size.X, size.Z), part.To is null ? size.Y : 0);
        var fineness = part.Crease > RoundFromCrease ? detail : 1;
        var sides = Given(part.Sides, Math.Clamp((int)(5 + (largest * 13)), 5, 14)) * fineness;
        var rows = Given(part.Rows, Math.Clamp((int)(3 + (largest * 9)), 3, 8)) * fineness;
        Vector3 Sized(Vector3 point) => point * size;
        Vector3 Bent(Vector3 point) => Bend(point, part.Bend, size.Y);
        Vector3 Tapered(Vector3 point)
        {
            var width = float.Lerp(1, part.Taper, (point.Y / size.Y) + 0.5f);
            return Bent(new Vector3(point.X * width, point.Y + (part.To is null ? 0 : size.Y / 2), point.Z * width));
        }

        return part.Shape switch
        {
            PartShape.Ball => Solid.Ball(sides, rows).Reshape(Sized).Reshape(Tapered),
            PartShape.Box => Solid.Box(size, part.Bevel).Reshape(Tapered),
            PartShape.Ring => Solid.Ring(Given(part.Sides, 12) * detail, Given(part.Rows, 5) * detail, part.Taper).Reshape(Sized),
            PartShape.Plate => Solid.Plate(part.Outline, size.Z / MathF.Max(size.X, 0.001f), part.Bevel)
                .Reshape(point => Curl(point * size with { Z = size.X }, part.Bend)),
            PartShape.Lathe => Solid.Lathe(part.Outline, sides, spin: 0.5f).Reshape(Sized).Reshape(Bent),
            _ => Solid.Lathe(ProfileOf(part, size), part.Shape == PartShape.Leaf ? Given(part.Sides, 4) : sides).Reshape(Sized).Reshape(Bent),
        };
    }

    private static int Given(int facets, int otherwise) => facets > 0 ? facets : otherwise;

    private static Vector2[] ProfileOf(FigurePart part, Vector3 size)
    {
        var (taper, cap) = (part.Taper, MathF.Min(0.45f, MathF.Max(size.X, size.Z) / 2 / size.Y));
        return part.Shape switch
        {
            PartShape.Capsule => [new(0, 0), new(0.42f, cap * 0.4f), new(0.5f * taper, 1 - (cap * taper)), new(0.36f * taper, 1 - (0.3f * cap * taper)), new(0, 1)],
            PartShape.Leaf => [new(0, 0), new(0.46f, 0.27f), new(0.38f, 0.66f), new(0, 1)],
            _ when taper is > 0 and not 1 => [new(0, 0), new(0.5f, 0), new((1 + taper) / 4, 0.5f), new(0.5f * taper, 1), new(0, 1)],
            _ => [new(0, 0), new(0.5f, 0), new(0.34f, 0.33f), new(0.17f, 0.67f), new(0, 1)],
        };
    }

    private static Vector3 Bend(Vector3 point, float degrees, float length)
    {
        if (degrees == 0)
        {
            return point;
        }

        var radius = length / float.DegreesToRadians(degrees);
        var (sin, cos) = MathF.SinCos(point.Y / radius);
        return new Vector3(point.X, (radius - point.Z) * sin, radius - ((radius - point.Z) * cos));
    }

    /// <summary>Rolls a plate backwards about y, by so many degrees for each unit of its width.</summary>
    private static Vector3 Curl(Vector3 point, float degrees)
    {
        if (degrees == 0)
        {
            return point;
        }

        var radius = 1 / float.DegreesToRadians(degrees);
        var (sin, cos) = MathF.SinCos(point.X / radius);
        return new Vector3((radius - point.Z) * sin, point.Y, ((radius + point.Z) * cos) - radius);
    }
}
