using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Bare points and the triangles between them, which go round against the clock in the authored space.</summary>
internal sealed class Solid
{
    public List<Vector3> Points { get; } = [];

    public List<(int A, int B, int C)> Triangles { get; } = [];

    /// <summary>For each point how far along it lies, from 0 to 1, where its height does not say so.</summary>
    public float[]? Fractions { get; set; }

    /// <summary>Of a tube: places along its middle, each with the radius there.</summary>
    public List<Vector4>? Spine { get; set; }

    /// <summary>Whether it is shaded as round however sharp its edges are.</summary>
    public bool IsSmooth { get; private set; }

    /// <summary>A profile of radius and height, from the bottom up, turned about y.</summary>
    /// <param name="spin">By how many sides the first one is turned.</param>
    public static Solid Lathe(IEnumerable<Vector2> profile, int sides, float spin = 0)
    {
        var solid = new Solid();
        int[]? below = null;
        foreach (var point in profile)
        {
            var ring = point.X < 1e-5f
                ? Enumerable.Repeat(solid.Add(new Vector3(0, point.Y, 0)), sides).ToArray()
                : [.. Enumerable.Range(0, sides).Select(side => solid.Add(Around((side + spin) / sides, point.X, point.Y)))];
            for (var side = 0; below is not null && side < sides; side++)
            {
                var next = (side + 1) % sides;
                solid.AddQuad(below[side], below[next], ring[next], ring[side]);
            }

            below = ring;
        }

        return solid;
    }

    /// <summary>Of diameter 1.</summary>
    public static Solid Ball(int sides, int rows) => Lathe(Meridian(rows), sides);

    /// <summary>Lies flat, 1 wide and 1 high.</summary>
    public static Solid Ring(int sides, int rows, float thickness)
    {
        var solid = new Solid();
        for (var side = 0; side < sides; side++)
        {
            for (var row = 0; row < rows; row++)
            {
                var (sin, cos) = MathF.SinCos(row * MathF.Tau / rows);
                solid.Add(Around((float)side / sides, (1 - thickness + (thickness * cos)) / 2, sin / 2));
                var (nextSide, nextRow) = ((side + 1) % sides, (row + 1) % rows);
                solid.AddQuad((side * rows) + row, (nextSide * rows) + row, (nextSide * rows) + nextRow, (side * rows) + nextRow);
            }
        }

        return solid;
    }

    public static Solid Box(Vector3 size, float bevel)
    {
        var solid = new Solid();
        var edge = bevel * MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        // The bits of a corner's number say on which side of each axis it lies. It has a point on each of its faces.
        static int PointOf(int corner, int face) => (corner * 3) + face;
        for (var corner = 0; corner < 8; corner++)
        {
            var signs = (new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) * 2) - Vector3.One;
            for (var face = 0; face < 3; face++)
            {
                solid.Add(signs * ((size / 2) - new Vector3(edge).WithElement(face, 0)));
            }

            solid.Triangles.Add((PointOf(corner, 0), PointOf(corner, 1), PointOf(corner, 2)));
        }

        for (var axis = 0; axis < 3; axis++)
        {
            var (second, third) = ((axis + 1) % 3, (axis + 2) % 3);
            var (along, across, up) = (1 << axis, 1 << second, 1 << third);
            foreach (var start in (int[])[0, along])
            {
                solid.AddQuad(PointOf(start, axis), PointOf(start + across, axis), PointOf(start + across + up, axis), PointOf(start + up, axis));
            }

            foreach (var start in (int[])[0, across, up, across + up])
            {
                solid.AddQuad(PointOf(start, second), PointOf(start + along, second), PointOf(start + along, third), PointOf(start, third));
            }
        }

        for (var i = 0; i < solid.Triangles.Count; i++)
        {
            var (a, b, c) = solid.Triangles[i];
            var facesOut = Vector3.Dot(solid.FaceOf(i), solid.Points[a] + solid.Points[b] + solid.Points[c]) >= 0;
            solid.Triangles[i] = facesOut ? (a, b, c) : (a, c, b);
        }

        return solid;
    }

    /// <summary>The eighths of a ball, moved apart into the corners of a box.</summary>
    public static Solid RoundBox(Vector3 size, float bevel)
    {
        const int Sides = 16, Rows = 7;
        var radius = MathF.Min(0.5f, 1.3f * bevel) * MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        var corner = (size / 2) - new Vector3(radius);
        return Lathe(Meridian(Rows), Sides, spin: 0.5f)
            .Reshape(point => (point * 2 * radius) + (corner * new Vector3(MathF.Sign(point.X), MathF.Sign(point.Y), MathF.Sign(point.Z))));
    }

    /// <summary>One side only, facing +z, in rings around its middle so that it can follow a curved surface.</summary>
    /// <param name="drawn">An outline all of which can be seen from its middle.</param>
    public static Solid Patch(Vector2[] drawn, int rings)
    {
        var (solid, outline) = (new Solid(), AgainstTheClock(drawn));
        var middle = outline.Aggregate(Vector2.Add) / outline.Length;
        var inner = Enumerable.Repeat(solid.Add(new Vector3(middle, 0)), outline.Length).ToArray();
        for (var ring = 1; ring <= rings; ring++)
        {
            var outer = Array.ConvertAll(outline, point => solid.Add(new Vector3(Vector2.Lerp(middle, point, (float)ring / rings), 0)));
            for (var i = 0; i < outline.Length; i++)
            {
                var next = (i + 1) % outline.Length;
                solid.AddQuad(inner[i], outer[i], outer[next], inner[next]);
            }

            inner = outer;
        }

        return solid;
    }

    /// <summary>Any outline that does not cross itself, as a flat piece whose front and back are set in by the bevel.</summary>
    public static Solid Plate(Vector2[] drawn, float depth, float bevel)
    {
        var (count, outline) = (drawn.Length, AgainstTheClock(drawn));
        Vector2[] inner = [.. outline.Select((point, i) => point + (Inwards(outline[(i + count - 1) % count], point, outline[(i + 1) % count]) * bevel * depth))];
        var shoulder = depth / 2 * (bevel > 0 ? 0.35f : 1);

        var solid = new Solid();
        foreach (var (points, z) in new[] { (inner, depth / 2), (inner, -depth / 2), (outline, shoulder), (outline, -shoulder) })
        {
            solid.Points.AddRange(points.Select(point => new Vector3(point, z)));
        }

        var (back, frontEdge, backEdge) = (count, 2 * count, 3 * count);
        foreach (var (a, b, c) in Fill(outline))
        {
            solid.Triangles.AddRange((a, b, c), (back + a, back + c, back + b));
        }

        for (var i = 0; i < count; i++)
        {
            var next = (i + 1) % count;
            solid.AddQuad(frontEdge + i, frontEdge + next, next, i);
            solid.AddQuad(backEdge + i, backEdge + next, frontEdge + next, frontEdge + i);
            solid.AddQuad(back + i, back + next, backEdge + next, backEdge + i);
        }

        return solid;
    }

    /// <summary>Stands out of a triangle and is as long as twice its area.</summary>
    private Vector3 FaceOf(int triangle)
    {
        var (a, b, c) = Triangles[triangle];
        return Vector3.Cross(Points[b] - Points[a], Points[c] - Points[a]);
    }

    public Solid WithoutCreases()
    {
        IsSmooth = true;
        return this;
    }

    public Solid Reshape(Func<Vector3, Vector3> move)
    {
        for (var i = 0; i < Points.Count; i++)
        {
            Points[i] = move(Points[i]);
        }

        return this;
    }

    private static IEnumerable<Vector2> Meridian(int rows) =>
        Enumerable.Range(0, rows + 1).Select(row => new Vector2(float.SinPi((float)row / rows), -float.CosPi((float)row / rows)) / 2);

    private static Vector2[] AgainstTheClock(Vector2[] outline) =>
        Enumerable.Range(0, outline.Length).Sum(i => Vector2.Cross(outline[i], outline[(i + 1) % outline.Length])) < 0 ? [.. Enumerable.Reverse(outline)] : outline;

    private static Vector3 Around(float turns, float radius, float height) =>
        new(radius * MathF.Sin(turns * MathF.Tau), height, radius * MathF.Cos(turns * MathF.Tau));

    /// <summary>How a corner moves when both of its sides move in by 1; sharp ones less far.</summary>
    private static Vector2 Inwards(Vector2 before, Vector2 corner, Vector2 after)
    {
        var along = Vector2.Normalize(corner - before) + Vector2.Normalize(after - corner);
        var length = along.Length();
        return new Vector2(-along.Y, along.X) * (length > 0.01f ? MathF.Min(2.2f, 2 / length) / length : 1);
    }

    /// <summary>Cuts off one corner after the other that holds no other point.</summary>
    private static IEnumerable<(int, int, int)> Fill(Vector2[] outline)
    {
        float Side(int from, int to, int point) => Vector2.Cross(outline[to] - outline[from], outline[point] - outline[from]);
        var left = Enumerable.Range(0, outline.Length).ToList();
        for (var i = 0; left.Count > 2 && i < left.Count; i++)
        {
            var (a, b, c) = (left[(i + left.Count - 1) % left.Count], left[i], left[(i + 1) % left.Count]);
            if (left.Count == 3
                || (Side(a, b, c) > 1e-7f && !left.Except([a, b, c]).Any(other => Side(a, b, other) >= 0 && Side(b, c, other) >= 0 && Side(c, a, other) >= 0)))
            {
                yield return (a, b, c);
                left.RemoveAt(i);
                i = -1;
            }
        }
    }

    private int Add(Vector3 point)
    {
        Points.Add(point);
        return Points.Count - 1;
    }

    private void AddQuad(int a, int b, int c, int d) => Triangles.AddRange((a, b, c), (a, c, d));
}
