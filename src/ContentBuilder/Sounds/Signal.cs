/*
 * Holds the sample rate and the stateless conversions and sample loops that the other sound code
 * builds on. Gain and Decibels are inverse to each other down to the floor of Decibels.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Fennow.ContentBuilder.Sounds;

/// <summary>The arithmetic of sound: pitches, levels and sums of samples.</summary>
internal static class Signal
{
    public const int Rate = 44100;

    public static double Semitones(double count) => Math.Pow(2, count / 12);
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);
    /// <summary>
    /// Without the floor silence would give minus infinity; with it, it gives -120.
    /// </summary>
    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-6));

    public static float Peak(ReadOnlySpan<float> sound)
    {
        var peak = 1e-9f;
        foreach (var value in sound)
        {
            peak = Math.Max(peak, Math.Abs(value));
        }

        return peak;
    }

    /// <summary>
    /// Adds in place, and sound must be at least as long as into. Whole vectors go first, the
    /// remainder singly: with 8 floats a vector, 20 samples are two vectors and 4 singles.
    /// </summary>
    public static void Mix(Span<float> into, ReadOnlySpan<float> sound, float gain)
    {
        var wide = MemoryMarshal.Cast<float, Vector<float>>(into);
        var source = MemoryMarshal.Cast<float, Vector<float>>(sound);
        for (var i = 0; i < wide.Length; i++)
        {
            wide[i] += source[i] * gain;
        }

        for (var i = wide.Length * Vector<float>.Count; i < into.Length; i++)
        {
            into[i] += sound[i] * gain;
        }
    }

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
