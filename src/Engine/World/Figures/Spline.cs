using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Lays a soft line through the few points that an author writes, with more points where it turns more.</summary>
/// <param name="Corner">Where the written line turns by more than so many degrees, it keeps a corner.</param>
/// <param name="Tolerance">How far the straight pieces between its points may stray from the curve.</param>
/// <param name="Longest">The largest distance between two points, for a line that is bent afterwards or laid on something round.</param>
internal readonly record struct Spline(float Corner, float Tolerance, float Longest = float.MaxValue)
{
    public Vector2[] Through(Vector2[] points, bool isClosed = false) =>
        [.. Through(Array.ConvertAll(points, static point => point.AsVector4()), isClosed).Select(static point => point.AsVector2())];

    public List<Vector4> Through(Vector4[] points, bool isClosed = false)
    {
        var (count, corner) = (points.Length, Corner);
        Vector4 Chord(int from) => Vector4.Normalize(points[(from + count + 1) % count] - points[(from + count) % count]);
        Vector4? Tangent(int at) => (!isClosed && (at == 0 || at == count - 1)) || Angle(Chord(at - 1), Chord(at)) > corner
            ? null
            : Vector4.Normalize(Chord(at - 1) + Chord(at));

        List<Vector4> line = [points[0]];
        for (var i = 0; i < (isClosed ? count : count - 1); i++)
        {
            var (from, to, chord) = (points[i], points[(i + 1) % count], Chord(i));
            var (start, end) = (Tangent(i), Tangent((i + 1) % count));

            // Towards a corner or an end it goes on as an arc.
            Vector4 Across(Vector4? other) => other is { } known ? (2 * Vector4.Dot(known, chord) * chord) - known : chord;
            var (leaving, arriving, length) = (start ?? Across(end), end ?? Across(start), Vector4.Distance(from, to));
            var bulge = length * float.DegreesToRadians(Angle(leaving, chord) + Angle(chord, arriving)) / 8;
            var steps = (int)MathF.Max(1, MathF.Round(MathF.Max(MathF.Sqrt(bulge / Tolerance), length / Longest)));
            for (var step = 1; step <= steps; step++)
            {
                var (done, left) = ((float)step / steps, 1 - ((float)step / steps));
                line.Add(Vector4.Lerp(from, to, Ease.Smooth(done)) + (length * done * left * ((leaving * left) - (arriving * done))));
            }
        }

        return isClosed ? line[..^1] : line;
    }

    private static float Angle(Vector4 a, Vector4 b) => float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector4.Dot(a, b), -1, 1)));
}
