/*
 * Renders one layer of a sound and adds it to a bus. Play works out the pitches in control steps,
 * lets the source for the layer's kind fill a rented buffer, and then applies filters, drive and
 * envelope in place. Pitches and source draw from the same random stream, so changing the order of
 * these calls changes the sound. Levels within the chain do not matter to the mix, because the
 * last step before the bus brings the peak to 1.
 */
using System.Buffers;
using Fennow.ContentBuilder.Sounds.Mixing;
using Fennow.ContentBuilder.Sounds.Recipes;
using Fennow.ContentBuilder.Sounds.Synthesis.Sources;

namespace Fennow.ContentBuilder.Sounds.Synthesis;

/// <summary>Makes the sound of one layer. Every layer comes out with a peak of 1, so that its gain alone sets its place in the mix.</summary>
internal static class Synth
{
    public static void Play(Bus bus, Layer layer, double root, double held, SoundRandom random, double start, double gain, double pan)
    {
        // Even the shortest layer gets one full control step.
        var length = Math.Max(ControlRate.Length, (int)(layer.Seconds(held) * Signal.Rate));
        var memory = ArrayPool<float>.Shared.Rent(length);
        var sound = memory.AsSpan(0, length);
        // A rented array may be longer than asked for and still hold old samples. Several sources
        // add to what is there, so it must be emptied.
        sound.Clear();
        // ControlRate.Between also reads the value after the current step, hence the 2: for 17
        // samples the last one needs entries 1 and 2, so three are required.
        var hertz = Pitches(layer, root, sound.Length / ControlRate.Length + 2, random);
        switch (layer.Kind)
        {
            case "tone": Oscillators.Play(layer, sound, hertz, random); break;
            case "fm": Oscillators.PlayFm(layer, sound, hertz); break;
            case "noise": NoiseSource.Play(layer, sound, random); break;
            case "pluck": PluckedString.Play(layer, sound, hertz[0], random); break;
            case "struck": ModalResonator.Play(layer, sound, hertz[0], random); break;
            case "voice": FormantVoice.Play(layer, sound, hertz, held, random); break;
            default: throw new InvalidDataException($"unknown kind of layer '{layer.Kind}'");
        }
        // With Follow the cutoffs are multiples of the first pitch: 4 means 880 Hz for a note of
        // 220 Hz. Otherwise they are in Hz.
        var unit = layer.Follow ? hertz[0] : 1;
        if (layer.High != null)
        {
            Filter(sound, layer.High, unit, layer.Q, 0, 0, 1);
        }
        // Twice: a single band lets too much hiss and rumble by.
        for (var pass = 0; pass < 2 && layer.Band != null; pass++)
        {
            Filter(sound, layer.Band, unit, layer.Q, 0, 1, 0);
        }

        if (layer.Low != null)
        {
            Filter(sound, layer.Low, unit, layer.Q, 1, 0, 0);
        }

        if (layer.Drive > 0)
        {
            // Tanh bends loud samples more than quiet ones, so the peak is set to 1 first; Drive
            // then has the same effect whatever the source and filters left.
            Normalize(sound);
            for (var i = 0; i < sound.Length; i++)
            {
                sound[i] = MathF.Tanh(sound[i] * (float)(1 + layer.Drive * 8));
            }
        }
        Envelope(layer, sound, held);
        // This has to follow the envelope, which may lower the peak again.
        Normalize(sound);
        bus.Add(sound, sound, start + layer.At, gain + layer.Gain, pan + layer.Pan);
        ArrayPool<float>.Shared.Return(memory);
    }

    private static double[] Pitches(Layer layer, double root, int count, SoundRandom random)
    {
        var hertz = new double[count];
        var drift = 0.0;
        var pitch = layer.Pitch ?? Curve.One;
        for (var i = 0; i < count; i++)
        {
            var time = (double)i * ControlRate.Length / Signal.Rate;
            hertz[i] = root * pitch.At(time);
            // [times a second, semitones, seconds before it begins]
            if (layer.Vibrato is [var rate, var depth, var wait])
            {
                // The vibrato grows to its full depth within a quarter of a second after the wait:
                // with a wait of 0.5 s it has half its depth at 0.625 s.
                hertz[i] *= Signal.Semitones(depth * Math.Clamp((time - wait) * 4, 0, 1) * Math.Sin(2 * Math.PI * rate * time));
            }

            // Smoothed random steps make the pitch wander slowly. They are drawn even if Rough is
            // 0, so Rough does not shift the random numbers that the source gets.
            drift += (random.Next() - drift) * 0.06;
            hertz[i] *= 1 + drift * layer.Rough * 0.5;
        }
        // Only the first pitch is tested. Noise is exempt because its source takes no pitch.
        return layer.Kind == "noise" || hertz[0] > 15 ? hertz : throw new InvalidDataException($"a {layer.Kind} layer needs a pitch in Hz or notes");
    }

    /// <summary>
    /// The last three numbers weigh the filter's outputs, so 1, 0, 0 gives a low pass. The cutoff
    /// curve is read once per control step, in seconds from the layer's start.
    /// </summary>
    private static void Filter(Span<float> sound, Curve cutoff, double unit, double q, double low, double band, double high)
    {
        var filter = new SweptFilter();
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % ControlRate.Length == 0)
            {
                filter.Tune(cutoff.At((double)i / Signal.Rate) * unit, q);
            }

            filter.Next(sound[i]);
            sound[i] = (float)(filter.Low * low + filter.Band * band + filter.High * high);
        }
    }

    private static void Envelope(Layer layer, Span<float> sound, double held)
    {
        var (attack, fall, sustain, release) = (layer.Env[0], layer.Env[1], layer.Env[2], layer.Env[3]);
        var levels = new double[sound.Length / ControlRate.Length + 2];
        for (var i = 0; i < levels.Length; i++)
        {
            var time = (double)i * ControlRate.Length / Signal.Rate;
            // The attack rises along half a cosine, reaching 0.5 at its middle, then the level
            // falls from 1 to sustain. With an attack of 0 the first branch is never taken, so
            // nothing is divided by it.
            levels[i] = time < attack ? 0.5 - 0.5 * Math.Cos(Math.PI * time / attack) : sustain + (1 - sustain) * Dying((time - attack) / fall);
            if (time > held)
            {
                // The release multiplies the level reached so far, so a note let go during its
                // attack fades from there without a jump.
                levels[i] *= Dying((time - held) / release);
            }

            if (layer.Tremolo is [var rate, var depth])
            {
                // The tremolo moves the level between 1 and 1 - depth.
                levels[i] *= 1 - depth * (0.5 + 0.5 * Math.Sin(2 * Math.PI * rate * time));
            }
        }
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] *= (float)ControlRate.Between(levels, i);
        }
    }

    /// <summary>Falls as sounds die away, but truly ends: 1 at 0, nothing from 1 on.</summary>
    private static double Dying(double part) => part >= 1 ? 0 : (Math.Exp(-4.5 * part) - 0.0111) / 0.9889;

    private static void Normalize(Span<float> sound)
    {
        var peak = Signal.Peak(sound);
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] /= peak;
        }
    }
}
