/*
 * Fills the buffer with one of three kinds of noise, made from a single stream of random numbers;
 * an unknown kind throws at the first sample.
 */
using Fennow.ContentBuilder.Sounds.Recipes;

namespace Fennow.ContentBuilder.Sounds.Synthesis.Sources;

/// <summary>Noise: even, soft, or single sparks.</summary>
internal static class NoiseSource
{
    public static void Play(Layer layer, Span<float> sound, SoundRandom random)
    {
        var (slow, middle, spark) = (0.0, 0.0, 0.0);
        for (var i = 0; i < sound.Length; i++)
        {
            var white = random.Next();
            slow = 0.997 * slow + 0.09 * white;
            middle = 0.96 * middle + 0.08 * white;
            // A spark jumps to 0.3 or more and halves in about 46 samples. Other kinds draw no
            // extra random numbers here.
            spark = layer.Wave == "crackle" && Math.Abs(random.Next()) < layer.Density / Signal.Rate ? 0.3 + Math.Abs(random.Next()) : spark * 0.985;
            sound[i] = (float)(layer.Wave switch
            {
                "" => white,
                "pink" => slow + middle + white * 0.12,
                "crackle" => white * spark,
                _ => throw new InvalidDataException($"unknown noise '{layer.Wave}'"),
            });
        }
    }
}
