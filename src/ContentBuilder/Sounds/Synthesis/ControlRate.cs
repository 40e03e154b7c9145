namespace Fennow.ContentBuilder.Sounds.Synthesis;

/// <summary>Pitches, filters and envelopes are worked out every few samples; between two steps they move evenly.</summary>
internal static class ControlRate
{
    public const int Length = 16;

    public static double Between(double[] values, int sample) =>
        values[sample / Length] + (values[sample / Length + 1] - values[sample / Length]) * (sample % Length) / Length;
}
