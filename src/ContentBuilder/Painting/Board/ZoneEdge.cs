using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>
/// The way of a zone's edge through a quarter of a tile, with the zone on its right. The quarter reaches from -0.5 to
/// 0.5 with y pointing down; shapes come out <see cref="Size"/> times as large.
/// </summary>
internal sealed class ZoneEdge
{
    public const float Size = 140;

    /// <summary>How far lines go on beyond the quarter.</summary>
    private const float Beyond = 0.3f;

    private const float CornerRadius = 0.26f;

    private readonly Vector2[] points;

    private ZoneEdge(IEnumerable<Vector2> points, int turns)
    {
        var turn = Matrix3x2.CreateRotation(turns * MathF.PI / 2) * Matrix3x2.CreateScale(Size);
        this.points = [.. points.Select(point => Vector2.Transform(point, turn))];
    }

    /// <summary>In the order of the turns that the three kinds of edge take.</summary>
    public static Point[] Sides => [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    public static Point[] Corners => [new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)];

    public Shape Line => Shape.Line([.. Extended.Select(point => (point.X, point.Y))]);

    private Vector2[] Extended => [Extend(points[1], points[0]), .. points, Extend(points[^2], points[^1])];

    /// <param name="inset">From the tile's edge, as a fraction of the quarter.</param>
    public static ZoneEdge Border(float inset, int turns) =>
        new([new(-0.5f, inset - 0.5f), new(0.5f, inset - 0.5f)], turns);

    public static ZoneEdge OuterCorner(float inset, int turns) => new(
        [new(inset - 0.5f, 0.5f), .. Arc(new Vector2(inset + CornerRadius - 0.5f), CornerRadius, 180, 270), new(0.5f, inset - 0.5f)],
        turns);

    public static ZoneEdge InnerCorner(float inset, int turns) =>
        new(Arc(new Vector2(-0.5f), inset, 90, 0), turns);

    /// <summary>Evenly spread places with the direction of the edge there; they continue those of the next quarter.</summary>
    public IEnumerable<(Vector2 At, Vector2 Along)> Places(int perQuarter)
    {
        var parts = points.Zip(points.Skip(1), (from, to) => (From: from, Way: to - from)).ToArray();
        var length = parts.Sum(part => part.Way.Length());
        var gap = length / Math.Max(1, MathF.Round(length / Size * perQuarter));
        var next = gap / 2;
        foreach (var (from, way) in parts)
        {
            for (; next < way.Length(); next += gap)
            {
                yield return (from + Vector2.Normalize(way) * next, Vector2.Normalize(way));
            }

            next -= way.Length();
        }
    }

    private static Vector2 Extend(Vector2 from, Vector2 to) => to + Vector2.Normalize(to - from) * (Beyond * Size);

    private static IEnumerable<Vector2> Arc(Vector2 centre, float radius, float from, float to)
    {
        const int parts = 24;
        return Enumerable.Range(0, parts + 1)
            .Select(i => float.DegreesToRadians(float.Lerp(from, to, (float)i / parts)))
            .Select(angle => centre + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radius);
    }
}
