/*
 * Builds a struck sound as a sum of decaying sine waves, one for each mode of the chosen body.
 * Pitch scales all modes together, Bright sets how strong the upper ones are, and Decay how long
 * they ring. The waves are added to the buffer, so the caller has to clear it first.
 */
using Fennow.ContentBuilder.Sounds.Recipes;

namespace Fennow.ContentBuilder.Sounds.Synthesis.Sources;

/// <summary>Things that ring when they are struck.</summary>
internal static class ModalResonator
{
    /// <summary>Partial, strength and fraction of the decay for each mode.</summary>
    private static readonly Dictionary<string, (double Ratio, double Gain, double Decay)[]> bodies = new()
    {
        ["bar"] = [(1, 1, 1), (2.756, 0.3, 0.4), (5.404, 0.12, 0.2), (8.933, 0.04, 0.1)],
        ["wood"] = [(1, 1, 1), (3.95, 0.3, 0.3), (9.2, 0.1, 0.12)],
        ["bell"] = [(0.5, 0.3, 1.5), (1, 1, 1), (1.003, 0.4, 1.1), (2, 0.55, 0.6), (2.99, 0.3, 0.4), (4.17, 0.18, 0.25), (5.43, 0.08, 0.15)],
        ["bowl"] = [(1, 1, 1), (1.004, 0.7, 0.9), (2.71, 0.4, 0.6), (2.72, 0.3, 0.5), (5.1, 0.1, 0.3)],
        ["drum"] = [(1, 1, 1), (1.59, 0.6, 0.6), (2.14, 0.4, 0.45), (2.3, 0.25, 0.4), (2.65, 0.2, 0.3), (3.5, 0.12, 0.2)],
        ["stone"] = [(1, 1, 1), (1.62, 0.8, 0.8), (2.33, 0.6, 0.6), (3.1, 0.4, 0.45), (4.27, 0.3, 0.3), (5.9, 0.2, 0.2)],
        ["glass"] = [(1, 1, 1), (2.32, 0.6, 0.7), (4.25, 0.35, 0.45), (6.63, 0.15, 0.3)],
        ["metal"] = [(1, 1, 1), (1.41, 0.8, 0.9), (2.09, 0.7, 0.8), (2.56, 0.5, 0.7), (3.14, 0.45, 0.5), (3.9, 0.3, 0.4), (4.63, 0.2, 0.3)],
    };

    public static void Play(Layer layer, Span<float> sound, double hertz, SoundRandom random)
    {
        foreach (var (ratio, gain, decay) in bodies[layer.Body])
        {
            // Modes that would lie too high are left out: a "bar" at 2000 Hz keeps its first three
            // and loses the fourth, at 17866 Hz.
            if (hertz * ratio > 14000)
            {
                continue;
            }
            // A hard stick (bright 1) wakes the high modes, a soft one hardly.
            var strength = gain * Math.Pow(Math.Max(1, ratio), -2.5 * (1 - layer.Bright)) * (1 + 0.15 * random.Next());
            var turn = 2 * Math.PI * hertz * ratio / Signal.Rate;
            // The factor per sample that brings the mode down to a thousandth, or 60 dB, after
            // layer.Decay * decay seconds.
            var fade = Math.Pow(10, -3 / (layer.Decay * decay * Signal.Rate));
            // These two values start a recurrence that yields a fading sine without calling Sin
            // for each sample. It begins at 0, so the stroke has no jump at its first sample.
            var (now, before) = (0.0, -Math.Sin(turn) * strength);
            for (var i = 0; i < sound.Length; i++)
            {
                sound[i] += (float)now;
                (now, before) = (2 * fade * Math.Cos(turn) * now - fade * fade * before, now);
            }
        }
    }
}
