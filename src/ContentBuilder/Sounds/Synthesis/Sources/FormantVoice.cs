/*
 * Sings a string of vowels: for each sample it makes a pulse and some noise, mixes them by the
 * layer's breath, and adds the output of three band filters to the buffer. The filters are retuned
 * at every control step to a point between two neighbouring vowels.
 */
using Fennow.ContentBuilder.Sounds.Recipes;

namespace Fennow.ContentBuilder.Sounds.Synthesis.Sources;

/// <summary>A buzzing source with breath, shaped by three resonances that move from vowel to vowel.</summary>
internal static class FormantVoice
{
    /// <summary>
    /// Centre frequencies in Hz of the three resonances, before Layer.Size scales them. A letter
    /// that is missing here raises KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<char, double[]> vowels = new()
    {
        ['a'] = [730, 1090, 2440], ['e'] = [530, 1840, 2480], ['i'] = [280, 2250, 2900],
        ['o'] = [500, 840, 2410], ['u'] = [310, 780, 2240], ['m'] = [240, 620, 1700], ['r'] = [420, 1300, 1650],
    };

    public static void Play(Layer layer, Span<float> sound, double[] hertz, double held, SoundRandom random)
    {
        var table = Wavetables.Table("throat", null, hertz.Max());
        var filters = new SweptFilter[3];
        double[] strength = [1, 0.8, 0.5];
        var (phase, weak) = (0.0, false);
        for (var i = 0; i < sound.Length; i++)
        {
            // Rough throats skip: every second pulse is weaker.
            var pulse = Wavetables.Read(table, phase) * (weak ? 1 - 0.7 * layer.Rough : 1);
            // The pulse lies between -1 and 1, so the breath swells and sinks with it, between 0.2
            // and 1 times its strength.
            var air = random.Next() * (0.6 + 0.4 * pulse);
            phase += ControlRate.Between(hertz, i) / Signal.Rate;
            if (phase >= 1)
            {
                (phase, weak) = (phase - 1, !weak);
            }

            // The position runs from the first vowel to the last while the note is held. The cap
            // keeps it below the last index: "eau" ends at 1.9998, between "a" and "u".
            var place = Math.Min((double)i / Signal.Rate / held, 0.9999) * (layer.Vowel.Length - 1);
            for (var n = 0; n < 3; n++)
            {
                if (i % ControlRate.Length == 0)
                {
                    // The index from the end is the next letter, or the last one when there is
                    // none, so a single vowel glides to itself and stands still.
                    var (from, to) = (vowels[layer.Vowel[(int)place]][n], vowels[layer.Vowel[^Math.Max(1, layer.Vowel.Length - (int)place - 1)]][n]);
                    filters[n].Tune((from + (to - from) * (place % 1)) * layer.Size, 4 + 2 * n);
                }
                filters[n].Next(pulse * (1 - layer.Breath) + air * layer.Breath);
                sound[i] += (float)(filters[n].Band * strength[n]);
            }
        }
    }
}
