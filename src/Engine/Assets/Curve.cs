namespace Fennow.Engine.Assets;

public enum CurveShape
{
    /// <summary>Straight from point to point.</summary>
    Linear,

    /// <summary>Level at each point, so that there are no corners.</summary>
    Smooth,

    /// <summary>Each point's value holds until the next one.</summary>
    Steps,
}

/// <summary>A value over time, where time runs from 0 to 1: points with values in between.</summary>
public sealed record Curve(IReadOnlyList<CurvePoint> Points, CurveShape Shape = CurveShape.Smooth)
{
    public static Curve Linear { get; } = new([new CurvePoint(0, 0), new CurvePoint(1, 1)], CurveShape.Linear);

    public static Curve Smooth { get; } = new([new CurvePoint(0, 0), new CurvePoint(1, 1)]);

    public static Curve Constant(float value) => new([new CurvePoint(0, value)], CurveShape.Linear);

    /// <summary>Outside its points the curve stays at the value of the nearest one.</summary>
    public float Evaluate(float time)
    {
        var next = 0;
        while (next < Points.Count && Points[next].Time <= time)
        {
            next++;
        }

        if (next == 0)
        {
            return Points.Count == 0 ? 0 : Points[0].Value;
        }

        var from = Points[next - 1];
        if (next == Points.Count || Shape == CurveShape.Steps)
        {
            return from.Value;
        }

        var to = Points[next];
        var fraction = (time - from.Time) / (to.Time - from.Time);
        if (Shape == CurveShape.Smooth)
        {
            fraction = Ease.Smooth(fraction);
        }

        return from.Value + ((to.Value - from.Value) * fraction);
    }
}

public readonly record struct CurvePoint(float Time, float Value);
