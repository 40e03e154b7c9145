/*
 * Finds the two stops around a fraction and blends their colours, holding the first and last
 * colour outside them. The stops have to be in rising order, as the search ends at the first later
 * one.
 */
namespace Fennow.Engine.Assets;

/// <summary>Colours over a fraction from 0 to 1, blended in between.</summary>
public sealed record Gradient(IReadOnlyList<GradientStop> Stops)
{
    public static Gradient Of(Color color) => new([new GradientStop(0, color)]);

    public Color Evaluate(float fraction)
    {
        var next = 0;
        while (next < Stops.Count && Stops[next].Fraction <= fraction)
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
        // With stops at 0 and 0.5, a fraction of 0.25 blends halfway.
        return Color.Lerp(from.Color, to.Color, (fraction - from.Fraction) / (to.Fraction - from.Fraction));
    }
}

public readonly record struct GradientStop(float Fraction, Color Color);
