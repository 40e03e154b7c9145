/*
 * Plays a periodic wave from a table, either as several detuned voices added together or as one
 * sine whose phase is moved by a second sine. Pitch comes in control steps and is interpolated for
 * each sample.
 */
using Fennow.ContentBuilder.Sounds.Recipes;

namespace Fennow.ContentBuilder.Sounds.Synthesis.Sources;

/// <summary>Steady waves, alone or as a choir, and waves that bend each other.</summary>
internal static class Oscillators
{
    public static void Play(Layer layer, Span<float> sound, double[] hertz, SoundRandom random)
    {
        var table = Wavetables.Table(layer.Wave, layer.Partials, hertz.Max());
        for (var voice = 0; voice < layer.Unison; voice++)
        {
            // Spread is in hundredths of a semitone to either side: three voices with 10 lie at
            // -10, 0 and 10. A single voice is handled apart, as it would divide by zero.
            var detune = layer.Unison == 1 ? 1 : Signal.Semitones(layer.Spread / 100 * (2.0 * voice / (layer.Unison - 1) - 1));
            var phase = voice == 0 ? 0 : (random.Next() + 1) / 2;
            for (var i = 0; i < sound.Length; i++)
            {
                sound[i] += Wavetables.Read(table, phase);
                phase = (phase + ControlRate.Between(hertz, i) * detune / Signal.Rate) % 1;
            }
        }
    }

    public static void PlayFm(Layer layer, Span<float> sound, double[] hertz)
    {
        var sine = Wavetables.Table("", null, 1000);
        var (phase, other, depth) = (0.0, 0.0, 0.0);
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % ControlRate.Length == 0)
            {
                // Index is in radians, but phases here count whole cycles.
                depth = (layer.Index ?? Curve.One).At((double)i / Signal.Rate) / (2 * Math.PI);
            }

            // Read needs a phase that is not negative. Adding 16 whole cycles changes nothing in
            // the sound and covers an Index up to about 100.
            sound[i] = Wavetables.Read(sine, phase + depth * Wavetables.Read(sine, other) + 16);
            var step = ControlRate.Between(hertz, i) / Signal.Rate;
            (phase, other) = ((phase + step) % 1, (other + step * layer.Ratio) % 1);
        }
    }
}
