using Fennow.ContentBuilder.Sounds.Synthesis;

namespace Fennow.ContentBuilder.Sounds.Mixing;

/// <summary>Measures loudness as the ear weighs it and sets it.</summary>
internal static class Levels
{
    private const double Ceiling = -1.5;
    private const int Slice = Signal.Rate / 10;

    /// <summary>For effects: the loudest fifth of a second.</summary>
    public static double Loudest(double[] slices) => slices.Append(0).Zip(slices.Prepend(0), (one, two) => (one + two) / 2).Max();

    /// <summary>For music: the whole piece without its quiet places.</summary>
    public static double Overall(double[] slices) => slices.Where(slice => slice > slices.Average() / 10).Average();

    public static double Set(Bus sound, double target, Func<double[], double> measure)
    {
        Scale(sound, target - Measure(sound, measure));
        // A knock is too short to reach the loudness of a long sound: its peak decides.
        Scale(sound, Math.Min(0, Ceiling - sound.Peak));
        return Math.Round(Measure(sound, measure), 1);
    }

    private static void Scale(Bus sound, double decibels)
    {
        var gain = (float)Signal.Gain(decibels);
        for (var i = 0; i < sound.Count; i++)
        {
            (sound.Left[i], sound.Right[i]) = (sound.Left[i] * gain, sound.Right[i] * gain);
        }
    }

    private static double Measure(Bus sound, Func<double[], double> measure)
    {
        var slices = new double[(sound.Count - 1) / Slice + 1];
        foreach (var channel in (float[][])[sound.Left, sound.Right])
        {
            // K weighting: the head lifts the highs by 4 dB, the ear hardly hears the lowest lows.
            var (shelf, pass) = (new SweptFilter(), new SweptFilter());
            shelf.Tune(1682, 0.7071);
            pass.Tune(38, 0.5);
            for (var i = 0; i < sound.Count; i++)
            {
                shelf.Next(channel[i]);
                pass.Next(shelf.Low + 1.2589 * shelf.Band + 1.5849 * shelf.High);
                slices[i / Slice] += pass.High * pass.High / Slice;
            }
        }
        return -0.691 + 10 * Math.Log10(measure(slices) + 1e-12);
    }
}
