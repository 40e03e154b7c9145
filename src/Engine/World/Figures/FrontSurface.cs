using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Some parts as they are seen from +z, for what is laid on them: eyes on a face, a patch on a coat.</summary>
internal sealed class FrontSurface
{
    private readonly List<Facet> facets = [];

    public FrontSurface(IEnumerable<PlacedPart> parts)
    {
        foreach (var part in parts)
        {
            var normals = part.PointNormals();
            facets.AddRange(part.Triangles
                .Select(corners => new Facet(part.Points[corners.A], part.Points[corners.B], part.Points[corners.C], normals[corners.A], normals[corners.B], normals[corners.C]))
                .Where(static facet => facet.Area > 1e-9f));
        }
    }

    /// <summary>The foremost point at that x and y; beside the parts, the nearest one of their edge.</summary>
    public (float Z, Vector3 Normal) At(Vector3 place)
    {
        var (z, normal, miss) = (0f, Vector3.UnitZ, float.MaxValue);
        var spot = place.AsVector2();
        foreach (var facet in facets)
        {
            var (ownMiss, weights) = facet.Meet(spot);
            var ownZ = Vector3.Dot(weights, new Vector3(facet.A.Z, facet.B.Z, facet.C.Z));
            if (ownMiss < miss || (ownMiss == miss && ownZ > z))
            {
                (z, normal, miss) = (ownZ, (facet.NormalA * weights.X) + (facet.NormalB * weights.Y) + (facet.NormalC * weights.Z), ownMiss);
            }
        }

        return (z, Vector3.Normalize(normal));
    }

    private sealed record Facet(Vector3 A, Vector3 B, Vector3 C, Vector3 NormalA, Vector3 NormalB, Vector3 NormalC)
    {
        public float Area { get; } = Vector2.Cross((B - A).AsVector2(), (C - A).AsVector2());

        /// <summary>How far a spot lies from it, 0 inside; and the weight of each corner there.</summary>
        public (float Miss, Vector3 Weights) Meet(Vector2 spot)
        {
            var (ax, ay, bx, by, cx, cy) = (A.X - spot.X, A.Y - spot.Y, B.X - spot.X, B.Y - spot.Y, C.X - spot.X, C.Y - spot.Y);
            var (ofA, ofB, ofC) = (((bx * cy) - (by * cx)) / Area, ((cx * ay) - (cy * ax)) / Area, ((ax * by) - (ay * bx)) / Area);
            return ofA > -1e-4f && ofB > -1e-4f && ofC > -1e-4f ? (0, new Vector3(ofA, ofB, ofC)) : ((ax * ax) + (ay * ay) + 1e-6f, Vector3.UnitX);
        }
    }
}
