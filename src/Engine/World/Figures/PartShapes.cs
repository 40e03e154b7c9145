/*
 * Turns a figure part into a solid in its own space and a matrix that carries it into the figure.
 * SolidOf settles the size, lets FacetedSolid or RoundSolid build the shape with facets counted
 * from that size, and then scales, tapers and bends it, in that order. PlacementOf turns and
 * shifts the result. The two must agree about a part with an end point: SolidOf makes it as tall
 * as the distance to that point, and PlacementOf tilts its y axis towards it. Nothing is kept
 * between calls.
 */
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Gives a part its form and its place in the figure.</summary>
internal static class PartShapes
{
    /// <summary>Cut stone keeps its facets at every detail.</summary>
    private const float RoundFromCrease = 45;

    /// <summary>How far a facet may stray from its curve. In the fine mesh that is less than a pixel, on a figure that fills half the screen.</summary>
    private const float FineTolerance = 0.0036f, CoarseTolerance = 0.02f;

    /// <summary>Longer facets would sink into the part that they lie on.</summary>
    private const float FineOnGround = 0.06f, CoarseOnGround = 0.12f;

    /// <summary>
    /// Outlines are in fractions of the height, so dividing this by the bend gives the longest
    /// facet: a bend of 60 degrees allows 12 / 60 = 0.2 of the height.
    /// </summary>
    private const float DegreesOfBentFacet = 12;

    private const float FoldDepth = 0.06f;

    /// <summary>Degrees about x, then z, then y, as figures and clips write them.</summary>
    public static Matrix4x4 Turn(Vector3 degrees)
    {
        var angles = Vector3.DegreesToRadians(degrees);
        // Vectors meet the leftmost matrix first, so the factors stand in the order of the turns.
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
        // The length of the cross product is the sine of the tilt and direction.Y its cosine, so
        // Atan2 covers 0 to 180 degrees. An end point straight above or below leaves no axis to
        // normalize; x serves then.
        var tilt = Matrix4x4.CreateFromAxisAngle(axis.Length() < 1e-4f ? Vector3.UnitX : Vector3.Normalize(axis), MathF.Atan2(axis.Length(), direction.Y));
        // The roll comes first, while the part's axis is still y; after the tilt it would swing
        // the part off its end point.
        return Turn(new Vector3(0, part.Roll, 0)) * tilt * Matrix4x4.CreateTranslation(part.At);
    }

    public static Solid SolidOf(FigurePart part, MeshDetail detail)
    {
        var size = part.To is { } to ? part.Size with { Y = Vector3.Distance(to, part.At) } : part.Size;
        var isRound = detail == MeshDetail.Fine && part.Crease > RoundFromCrease;
        Vector3 Sized(Vector3 point) => point * size;
        Vector3 Bent(Vector3 point) => Bend(point, part.Bend, size.Y);
        Vector3 Tapered(Vector3 point)
        {
            // Measured before the lift below, while y runs from minus to plus half the height: a
            // taper of 0.5 gives 1 at the bottom, 0.75 in the middle and 0.5 at the top.
            var width = float.Lerp(1, part.Taper, (point.Y / size.Y) + 0.5f);
            // Balls and boxes are built around their middle; half the height lifts them to run
            // from At to To.
            return Bent(new Vector3(point.X * width, point.Y + (part.To is null ? 0 : size.Y / 2), point.Z * width));
        }

        var solid = isRound ? RoundSolid(part, size) : FacetedSolid(part, size);
        // Boxes and tubes already have their full size. A plate's depth was divided by size.X when
        // it was built, so its z is multiplied by size.X here.
        return part.Shape switch
        {
            PartShape.Ball => solid.Reshape(Sized).Reshape(Tapered),
            PartShape.Box => solid.Reshape(Tapered),
            PartShape.Ring or PartShape.Patch => solid.Reshape(Sized),
            PartShape.Plate => solid.Reshape(point => Curl(point * size with { Z = size.X }, part.Bend)),
            PartShape.Tube => solid,
            _ => solid.Reshape(Sized).Reshape(Bent),
        };
    }

    /// <summary>With the facets that the part asks for, or as few as its size allows.</summary>
    private static Solid FacetedSolid(FigurePart part, Vector3 size)
    {
        // With an end point the height does not count, so a long thin part gets no extra sides. A
        // largest side of 0.3 gives (int)8.9 = 8 sides.
        var largest = part.Shape == PartShape.Tube ? WidthOf(part, size) : MathF.Max(MathF.Max(size.X, size.Z), part.To is null ? size.Y : 0);
        var sides = Given(part.Sides, Math.Clamp((int)(5 + (largest * 13)), 5, 14));
        return part.Shape switch
        {
            PartShape.Ball => Solid.Ball(sides, Given(part.Rows, Math.Clamp((int)(3 + (largest * 9)), 3, 8))),
            PartShape.Box => Solid.Box(size, part.Bevel),
            PartShape.Ring => Solid.Ring(Given(part.Sides, 12), Given(part.Rows, 5), part.Taper),
            PartShape.Plate => Solid.Plate(part.Outline, size.Z / MathF.Max(size.X, 0.001f), part.Bevel),
            PartShape.Patch => Solid.Patch(part.Outline.Length > 0 ? part.Outline : Circle(sides + 2), rings: 1 + (int)(WidthOf(part, size) / 2 / CoarseOnGround)),
            PartShape.Tube => Tube.Along(LineOf(part, CoarseTolerance, CoarseOnGround), sides, endRows: largest > 0.2f ? 2 : 1, size.Z, part.Roll),
            PartShape.Lathe => Solid.Lathe(part.Outline, sides, spin: 0.5f),
            _ => Solid.Lathe(ProfileOf(part, size), part.Shape == PartShape.Leaf ? Given(part.Sides, 4) : sides),
        };
    }

    /// <summary>With as many facets as its size needs to look round.</summary>
    private static Solid RoundSolid(FigurePart part, Vector3 size)
    {
        var width = WidthOf(part, size);
        var sides = part.Folds > 0 ? 4 * part.Folds : SidesFor(width);
        // The tolerance is a length in the figure, but outlines are scaled later, so it is divided
        // by the larger scale.
        var spline = new Spline(part.Crease, FineTolerance / MathF.Max(size.X, size.Y), part.Bend == 0 ? float.MaxValue : DegreesOfBentFacet / MathF.Abs(part.Bend));
        var solid = part.Shape switch
        {
            PartShape.Ball => Solid.Ball(sides, SidesFor(MathF.Max(width, size.Y)) / 2),
            PartShape.Box => part.Bevel > 0 ? Solid.RoundBox(size, part.Bevel) : Solid.Box(size, 0),
            PartShape.Ring => Solid.Ring(sides, Math.Max(6, SidesFor(MathF.Max(size.Y, width * part.Taper)) - 4), part.Taper).WithoutCreases(),
            PartShape.Plate => Solid.Plate((spline with { Longest = float.MaxValue }).Through(part.Outline, isClosed: true), size.Z / MathF.Max(size.X, 0.001f), part.Bevel),
            PartShape.Patch => Solid.Patch(part.Outline.Length > 0 ? (spline with { Longest = FineOnGround / size.Y }).Through(part.Outline, isClosed: true) : Circle(sides + 6), rings: 1 + (int)(width / 2 / FineOnGround)),
            PartShape.Tube => Tube.Along(LineOf(part, FineTolerance, FineOnGround), sides, endRows: sides / 4, size.Z, part.Roll),
            PartShape.Lathe => Solid.Lathe(spline.Through(part.Outline), sides, spin: 0.5f),
            PartShape.Capsule => Solid.Lathe((spline with { Corner = 0 }).Through(RoundCapsule(part.Taper, width / 2 / size.Y, sides / 4)), sides),
            _ => Solid.Lathe(spline.Through(ProfileOf(part, size)), part.Shape == PartShape.Leaf ? 8 : sides),
        };
        // Pleats go in before SolidOf scales a ball or lathe, so they are spaced around a round
        // section and stretch with it.
        return part.Folds > 0 ? solid.Reshape(point => Fold(point, part.Folds)) : solid;
    }

    private static int Given(int facets, int otherwise) => facets > 0 ? facets : otherwise;

    /// <summary>
    /// A facet's gap to its circle grows with the width and shrinks with the square of the count,
    /// so the root keeps the gap steady. The result is even, from 6 to 36; a width of 0.25 gives
    /// 16.
    /// </summary>
    private static int SidesFor(float width) => 2 * Math.Clamp((int)MathF.Round(16.5f * MathF.Sqrt(width)), 3, 18);

    /// <summary>
    /// Path widths are whole widths, but a lathe's x is a radius and a patch's points are measured
    /// from its middle, hence the doubling. Max throws on an empty path or lathe outline.
    /// </summary>
    private static float WidthOf(FigurePart part, Vector3 size) => part.Shape switch
    {
        PartShape.Tube => part.Path.Max(static point => point.W),
        PartShape.Lathe => 2 * part.Outline.Max(static point => point.X) * MathF.Max(size.X, size.Z),
        PartShape.Patch => MathF.Max(size.X, size.Y) * (part.Outline.Length > 0 ? 2 * part.Outline.Max(static point => point.Length()) : 1),
        _ => MathF.Max(size.X, size.Z),
    };

    private static List<Vector4> LineOf(FigurePart part, float tolerance, float onGround) =>
        new Spline(Corner: 180, tolerance, part.On is null ? float.MaxValue : onGround).Through(Array.ConvertAll(part.Path, static point => point with { W = point.W / 2 }));

    private static Vector2[] Circle(int sides) => [.. Enumerable.Range(0, sides).Select(side => new Vector2(float.CosPi(2f * side / sides), float.SinPi(2f * side / sides)) / 2)];

    private static Vector2[] ProfileOf(FigurePart part, Vector3 size)
    {
        // Half the width over the height makes an end as tall as its radius: 0.2 wide and 0.5 high
        // gives 0.2.
        var (taper, cap) = (part.Taper, MathF.Min(0.45f, MathF.Max(size.X, size.Z) / 2 / size.Y));
        // Points are radius and height, from foot to top. A cone whose taper is 1, the default, or
        // not above 0 runs to a point; a taper of 0.5 narrows it through radii 0.5, 0.375 and
        // 0.25.
        return part.Shape switch
        {
            PartShape.Capsule => [new(0, 0), new(0.42f, cap * 0.4f), new(0.5f * taper, 1 - (cap * taper)), new(0.36f * taper, 1 - (0.3f * cap * taper)), new(0, 1)],
            PartShape.Leaf => [new(0, 0), new(0.46f, 0.27f), new(0.38f, 0.66f), new(0, 1)],
            _ when taper is > 0 and not 1 => [new(0, 0), new(0.5f, 0), new((1 + taper) / 4, 0.5f), new(0.5f * taper, 1), new(0, 1)],
            _ => [new(0, 0), new(0.5f, 0), new(0.34f, 0.33f), new(0.17f, 0.67f), new(0, 1)],
        };
    }

    /// <param name="cap">The height of a round end, as a fraction of the whole.</param>
    private static Vector2[] RoundCapsule(float taper, float cap, int rows)
    {
        var quarter = Enumerable.Range(0, rows + 1).Select(row => new Vector2(float.SinPi(0.5f * row / rows), 1 - float.CosPi(0.5f * row / rows))).ToArray();
        // The quarter arc runs from (0, 0) to (1, 1). A negative height turns it over for the top,
        // which is then read backwards so that the profile keeps rising to (0, 1).
        var (foot, top) = (new Vector2(0.47f, MathF.Min(0.45f, 0.8f * cap)), new Vector2(0.5f * taper, -MathF.Min(0.45f, cap * taper)));
        return [.. quarter.Select(point => point * foot), .. Enumerable.Reverse(quarter).Select(point => Vector2.UnitY + (point * top))];
    }

    private static Vector3 Fold(Vector3 point, int folds)
    {
        // A whole number of folds lets the wave close where Atan2 jumps from 180 to -180 degrees.
        // A crest faces +z.
        var width = 1 + (FoldDepth * MathF.Cos(folds * MathF.Atan2(point.X, point.Z)));
        return new Vector3(point.X * width, point.Y, point.Z * width);
    }

    private static Vector3 Bend(Vector3 point, float degrees, float length)
    {
        // Without this the radius would be infinite and the sums below not a number.
        if (degrees == 0)
        {
            return point;
        }

        // The y axis becomes an arc of its old length, and y = 0 stays in place: length 1 bent by
        // 90 degrees has radius 0.637, and its top lands at y = z = 0.637.
        var radius = length / float.DegreesToRadians(degrees);
        var (sin, cos) = MathF.SinCos(point.Y / radius);
        return new Vector3(point.X, (radius + point.Z) * sin, radius - ((radius - point.Z) * cos));
    }

    /// <summary>Rolls a plate backwards about y, by so many degrees for each unit of its width.</summary>
    private static Vector3 Curl(Vector3 point, float degrees)
    {
        if (degrees == 0)
        {
            return point;
        }

        // The middle stays put and both sides swing to -z: at 90 degrees, x = 1 on the plane z = 0
        // goes to x = 0.637, z = -0.637. Negative degrees curl it towards +z.
        var radius = 1 / float.DegreesToRadians(degrees);
        var (sin, cos) = MathF.SinCos(point.X / radius);
        return new Vector3((radius + point.Z) * sin, point.Y, ((radius + point.Z) * cos) - radius);
    }
}
