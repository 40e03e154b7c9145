/*
 * Gives a value for any time from at least one point, listed in rising order of time. At holds the
 * first value before the first point and the last value after the last one, and blends two
 * neighbours in between.
 */
using System.Text.Json.Serialization;

namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>A value over time: a number, or points [seconds, value]. Above zero it moves in equal ratios, as pitch does.</summary>
[JsonConverter(typeof(CurveReader))]
internal sealed class Curve(params (double Time, double Value)[] points)
{
    public static readonly Curve One = new((0, 1));

    public double Highest => points.Max(point => point.Value);

    public double At(double time)
    {
        var next = 0;
        while (next < points.Length && points[next].Time < time)
        {
            next++;
        }

        if (next == 0 || next == points.Length)
        {
            return points[Math.Max(0, next - 1)].Value;
        }

        var (from, to) = (points[next - 1], points[next]);
        var part = (time - from.Time) / (to.Time - from.Time);
        // Halfway from 100 to 400 is 200 by ratio. A ratio needs both ends above zero, so other
        // pairs move in a straight line.
        return from.Value > 0 && to.Value > 0 ? from.Value * Math.Pow(to.Value / from.Value, part) : from.Value + (to.Value - from.Value) * part;
    }

    public Curve Times(double factor) => new([.. points.Select(point => (point.Time, point.Value * factor))]);
}
