using System.Numerics;
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>A road or a river: discs that lie on the ground, close together along a smooth curve.</summary>
internal sealed class Ribbon
{
    private const float Step = 7;

    /// <param name="points">What it runs through, each with half its width there as z.</param>
    public Ribbon(IReadOnlyList<Vector3> points)
    {
        Vector3 Point(int index) => points[Math.Clamp(index, 0, points.Count - 1)];
        for (var i = 0; i < points.Count - 1; i++)
        {
            var (before, from, to, after) = (Point(i - 1), Point(i), Point(i + 1), Point(i + 2));
            var steps = (int)(Vector3.Distance(from, to) / Step) + 1;
            for (var step = 0; step < steps; step++)
            {
                Discs.Add(Hermite(from, (to - before) * 0.7f, to, (after - from) * 0.7f, step / (float)steps));
            }
        }

        Discs.Add(points[^1]);
    }

    /// <summary>Middles, and radii as z.</summary>
    public List<Vector3> Discs { get; } = [];

    /// <param name="grown">By how much it is wider on each side.</param>
    /// <param name="drop">By how much it lies lower.</param>
    public Shape Outline(float grown = 0, float drop = 0) =>
        Shape.Joined(Discs.Select(disc => Shape.Ellipse(disc.X, disc.Y + drop, disc.Z + grown, (disc.Z + grown) * MapView.Flatness)));

    /// <summary>From its edge, along the ground; below 0 inside.</summary>
    public float DistanceTo(Vector2 place)
    {
        var least = float.MaxValue;
        foreach (var disc in Discs)
        {
            least = MathF.Min(least, MapView.Distance(place, disc.AsVector2()) - disc.Z);
        }

        return least;
    }

    private static Vector3 Hermite(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float t) =>
        Vector3.Lerp(from, to, t * t * (3 - 2 * t)) + leaving * (t * (1 - t) * (1 - t)) - arriving * (t * t * (1 - t));
}
