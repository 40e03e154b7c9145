/*
 * Lays a synthetic room over a mix. Apply copies the dry bus into a new one that is longer by the
 * room's time, then sends the wet bus as mono through a high pass and two short diffusers into
 * eight feedback delays, whose outputs are added left and right. The caller must dispose of the
 * returned bus.
 */
using Fennow.ContentBuilder.Sounds.Recipes;
using Fennow.ContentBuilder.Sounds.Synthesis;

namespace Fennow.ContentBuilder.Sounds.Mixing;

/// <summary>A room of eight delay lines that feed each other.</summary>
internal static class Reverb
{
    private static readonly int[] lengths = [1116, 1277, 1422, 1617, 1801, 1973, 2143, 2371];

    public static Bus Apply(Bus dry, Bus wet, ReverbSettings room)
    {
        var result = new Bus();
        result.Reach(dry.Count + (int)(room.Time * Signal.Rate));
        Array.Copy(dry.Left, result.Left, dry.Count);
        Array.Copy(dry.Right, result.Right, dry.Count);
        var lines = lengths.Select(length => new float[length]).ToArray();
        // Ten to the power of -3 is -60 dB, reached after Time: at 0.6 s, the line of 1116 samples
        // keeps 0.747 at each pass.
        var loss = lengths.Select(length => (float)Math.Pow(10, -3.0 * length / (room.Time * Signal.Rate))).ToArray();
        var (soft, tap) = (new float[8], new float[8]);
        var (bright, mix) = ((float)(0.2 + 0.6 * room.Bright), (float)room.Mix);
        // Lows stay out of the room, or it booms.
        var thin = new SweptFilter();
        thin.Tune(220, 0.7);
        float[][] spread = [new float[347], new float[113]];
        var place = new int[8];
        for (var i = 0; i < result.Count; i++)
        {
            thin.Next(i < wet.Count ? (wet.Left[i] + wet.Right[i]) / 2 : 0);
            var input = (float)thin.High;
            foreach (var line in spread)
            {
                var old = line[i % line.Length];
                line[i % line.Length] = input + old * 0.6f;
                input = old - line[i % line.Length] * 0.6f;
            }
            var sum = 0f;
            for (var n = 0; n < 8; n++)
            {
                tap[n] = lines[n][place[n]];
                soft[n] += (tap[n] - soft[n]) * bright;
                sum += soft[n] / 4;
            }
            for (var n = 0; n < 8; n++)
            {
                // Taking a quarter of the total from each of the eight lines is a reflection that
                // keeps their energy, so that only loss and the softening let the room die away.
                lines[n][place[n]] = (soft[n] - sum) * loss[n] + (n % 2 == 0 ? input : -input);
                if (++place[n] == lengths[n])
                {
                    place[n] = 0;
                }
            }
            result.Left[i] += (tap[0] + tap[2] + tap[4] - tap[6]) * mix;
            result.Right[i] += (tap[1] + tap[3] + tap[5] - tap[7]) * mix;
        }
        return result;
    }
}
