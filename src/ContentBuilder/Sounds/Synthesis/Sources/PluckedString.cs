using Fennow.ContentBuilder.Sounds.Recipes;

namespace Fennow.ContentBuilder.Sounds.Synthesis.Sources;

/// <summary>A string: one pulse runs round a delay line and loses its edge on the way.</summary>
internal static class PluckedString
{
    public static void Play(Layer layer, Span<float> sound, double hertz, SoundRandom random)
    {
        var damp = 0.5 - 0.42 * layer.Bright;
        var period = Signal.Rate / hertz - damp;
        var whole = (int)(period - 0.2);
        var tune = (1 - (period - whole)) / (1 + period - whole);
        var loss = Math.Pow(10, -3 / (layer.Decay * hertz));
        // Pulled aside at one place and let go, a string moves in a pulse; the finger's softness rounds it.
        var place = 0.2 + 0.03 * random.Next();
        var soft = Math.Exp(-2 * Math.PI * (1 + 12 * layer.Bright) * hertz / Signal.Rate);
        var line = new double[whole];
        for (var i = 0; i < 3 * whole; i++)
        {
            line[i % whole] = line[(i + whole - 1) % whole] * soft
                + (1 - soft) * ((i % whole < place * whole ? 1 / place : -1 / (1 - place)) + 0.4 * random.Next());
        }

        var mean = line.Average();
        var (before, lastIn, lastOut) = (0.0, 0.0, 0.0);
        for (var i = 0; i < sound.Length; i++)
        {
            var value = line[i % whole] - (i < whole ? mean : 0);
            sound[i] = (float)value;
            var filtered = ((1 - damp) * value + damp * before) * loss;
            before = value;
            lastOut = tune * (filtered - lastOut) + lastIn;
            lastIn = filtered;
            line[i % whole] = lastOut;
        }
    }
}
