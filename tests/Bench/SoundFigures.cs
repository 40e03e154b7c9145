namespace Fennow.Bench;

/// <summary>What can be measured of how a sound will please. The names are those of <c>liked-sounds.json</c>.</summary>
internal static class SoundFigures
{
    /// <summary>Below this part of the loudest moment nothing is heard.</summary>
    private const double Audible = 1e-4;

    /// <summary>Seconds at both ends of a loop that are compared.</summary>
    private const double Beat = 0.1;

    public static Dictionary<string, double> Of(Recording recording)
    {
        var (sound, rate) = (recording.Mono, recording.Rate);
        var spectrogram = new Spectrogram(sound, rate);
        var moments = spectrogram.Moments;
        var powers = Array.ConvertAll(moments, static moment => moment.Sum());
        var loudest = powers.Max();
        var whole = new double[moments[0].Length];
        foreach (var moment in moments)
        {
            for (var band = 0; band < whole.Length; band++)
            {
                whole[band] += moment[band];
            }
        }

        double Share(double from, double to) => Decibels(whole[spectrogram.BandOf(from)..spectrogram.BandOf(to)].Sum() / whole.Sum());
        return new()
        {
            ["2 to 6 kHz, dB of the whole"] = Share(2000, 6000),
            ["above 6 kHz, dB of the whole"] = Share(6000, rate / 2d),
            ["middle of the spectrum, Hz"] = Math.Exp(whole.Skip(1).Select((power, band) => power * Math.Log(spectrogram.HertzOf(band + 1))).Sum() / whole.Skip(1).Sum()),
            ["flatness, dB (noise is 0)"] = Flatness(whole[spectrogram.BandOf(100)..spectrogram.BandOf(12_000)]),
            ["change from moment to moment"] = Change([.. moments.Where((_, index) => powers[index] > loudest * Audible)]),
            ["length, s"] = (double)sound.Length / rate,
            ["its end below its beginning, dB"] = Decibels(Power(sound.Take((int)(Beat * rate))) / Power(sound.TakeLast((int)(Beat * rate)))),
        };
    }

    private static double Decibels(double power) => 10 * Math.Log10(power + 1e-12);

    private static double Power(IEnumerable<float> samples) => samples.Average(static sample => (double)sample * sample) + 1e-12;

    private static double Flatness(double[] bands) => Decibels(Math.Exp(bands.Average(static power => Math.Log(power + 1e-12))) / bands.Average());

    /// <summary>0 for a tone that stands still, 1 when no moment has anything in common with the next.</summary>
    private static double Change(double[][] moments) => moments.Zip(moments.Skip(1), static (one, next) =>
        1 - (one.Zip(next, static (power, other) => Math.Sqrt(power * other)).Sum() / Math.Sqrt(one.Sum() * next.Sum()))).DefaultIfEmpty().Average();
}
