using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>One skin along a line, round at both ends: a limb, a tail, a horn, a lock of hair.</summary>
internal static class Tube
{
    /// <param name="line">Places, each with the radius there.</param>
    /// <param name="endRows">The rings of a round end.</param>
    /// <param name="depth">How deep it is for its width. Its flat side begins facing +z, or +y if it runs along z.</param>
    /// <param name="roll">Degrees by which the flat side is turned about the line.</param>
    public static Solid Along(List<Vector4> line, int sides, int endRows, float depth, float roll)
    {
        List<Ring> rings = [];
        var (travelled, flat) = (0f, Vector3.Zero);
        for (var i = 0; i < line.Count; i++)
        {
            var (at, before, after) = (line[i].AsVector3(), line[Math.Max(0, i - 1)].AsVector3(), line[Math.Min(line.Count - 1, i + 1)].AsVector3());
            var ahead = Vector3.Normalize(after - before);
            if (i == 0)
            {
                flat = Vector3.Transform(MathF.Abs(ahead.Z) > 0.85f ? Vector3.UnitY : Vector3.UnitZ, Quaternion.CreateFromAxisAngle(ahead, float.DegreesToRadians(roll)));
            }

            // Each ring is turned as little as possible from the one before, so that the skin does not twist.
            flat = Vector3.Normalize(flat - (ahead * Vector3.Dot(flat, ahead)));
            travelled += Vector3.Distance(at, before);
            rings.Add(new Ring(at, ahead, flat, MathF.Max(0, line[i].W), travelled));
        }

        rings = [.. EndOf(rings[0], -1, endRows).Reverse(), .. rings, .. EndOf(rings[^1], 1, endRows)];
        var solid = Solid.Lathe(rings.Select(static (ring, number) => new Vector2(ring.Radius, number)), sides).WithoutCreases();
        solid.Fractions = [.. solid.Points.Select(point => rings[(int)point.Y].Travelled / travelled)];
        solid.Spine = line;
        return solid.Reshape(point =>
        {
            var ring = rings[(int)point.Y];
            return ring.At + (Vector3.Cross(ring.Ahead, ring.Flat) * point.X) + (ring.Flat * point.Z * depth);
        });
    }

    private static IEnumerable<Ring> EndOf(Ring last, int way, int rows) => Enumerable.Range(1, last.Radius > 0 ? rows : 0).Select(row =>
    {
        var (sin, cos) = float.SinCosPi(0.5f * row / rows);
        return last with { At = last.At + (last.Ahead * way * last.Radius * sin), Radius = last.Radius * cos };
    });

    private readonly record struct Ring(Vector3 At, Vector3 Ahead, Vector3 Flat, float Radius, float Travelled);
}
