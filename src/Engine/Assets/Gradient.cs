namespace Fennow.Engine.Assets;

/// <summary>Colours over a share from 0 to 1, blended in between.</summary>
public sealed record Gradient(IReadOnlyList<GradientStop> Stops)
{
    public static Gradient Of(Color color) => new([new GradientStop(0, color)]);

    public Color Evaluate(float share)
    {
        var next = 0;
        while (next < Stops.Count && Stops[next].Share <= share)
        {
            next++;
        }

        if (next == 0)
        {
            return Stops.Count == 0 ? Color.White : Stops[0].Color;
        }

        var from = Stops[next - 1];
        if (next == Stops.Count)
        {
            return from.Color;
        }

        var to = Stops[next];
        return Color.Lerp(from.Color, to.Color, (share - from.Share) / (to.Share - from.Share));
    }
}

public readonly record struct GradientStop(float Share, Color Color);
