using System.Numerics;

namespace Fennow.Bench;

/// <summary>The power of a sound in each band of frequencies, hundred times a second or so.</summary>
internal sealed class Spectrogram
{
    private const int Window = 1024, Step = 512;

    private static readonly double[] hann = [.. Enumerable.Range(0, Window).Select(static i => 0.5 - (0.5 * Math.Cos(2 * Math.PI * i / Window)))];

    private readonly int rate;

    public Spectrogram(float[] sound, int rate)
    {
        this.rate = rate;
        Moments = new double[(sound.Length / Step) + 1][];
        var wave = new Complex[Window];
        for (var moment = 0; moment < Moments.Length; moment++)
        {
            // The window's middle stands on the moment, so that the first blow counts in full.
            var start = (moment * Step) - (Window / 2);
            for (var i = 0; i < Window; i++)
            {
                wave[i] = start + i >= 0 && start + i < sound.Length ? sound[start + i] * hann[i] : 0;
            }

            Transform(wave);
            Moments[moment] = new double[Window / 2];
            for (var band = 0; band < Window / 2; band++)
            {
                Moments[moment][band] = (wave[band].Real * wave[band].Real) + (wave[band].Imaginary * wave[band].Imaginary);
            }
        }
    }

    /// <summary>For each moment the power of the bands from below.</summary>
    public double[][] Moments { get; }

    public double MomentsPerSecond => (double)rate / Step;

    public int BandOf(double hertz) => Math.Min((int)Math.Round(hertz * Window / rate), Window / 2);

    public double HertzOf(int band) => (double)band * rate / Window;

    /// <summary>The fast Fourier transform, in place.</summary>
    private static void Transform(Complex[] wave)
    {
        for (int i = 1, reversed = 0; i < wave.Length; i++)
        {
            var bit = wave.Length >> 1;
            for (; (reversed & bit) != 0; bit >>= 1)
            {
                reversed ^= bit;
            }

            reversed ^= bit;
            if (i < reversed)
            {
                (wave[i], wave[reversed]) = (wave[reversed], wave[i]);
            }
        }

        for (var half = 1; half < wave.Length; half <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.PI / half);
            for (var start = 0; start < wave.Length; start += 2 * half)
            {
                var factor = Complex.One;
                for (var i = start; i < start + half; i++)
                {
                    var (one, other) = (wave[i], wave[i + half] * factor);
                    (wave[i], wave[i + half]) = (one + other, one - other);
                    factor *= turn;
                }
            }
        }
    }
}
