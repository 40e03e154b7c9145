/*
 * Builds single cycles of waves by adding sine partials and keeps them for reuse. Table picks how
 * many partials fit the highest pitch a caller will play, and Read then looks up a phase counted
 * in cycles. The finished arrays are shared between callers and threads, so nobody may write to
 * them.
 */
using System.Collections.Concurrent;

namespace Fennow.ContentBuilder.Sounds.Synthesis;

/// <summary>Single cycles of the wave forms, with no partial above what the sampling rate can carry.</summary>
internal static class Wavetables
{
    private const int Size = 2048;
    private static readonly float[] sine = [.. Enumerable.Range(0, Size).Select(i => (float)Math.Sin(2 * Math.PI * i / Size))];
    private static readonly ConcurrentDictionary<(string, int), float[]> tables = new();

    public static float[] Table(string wave, double[]? partials, double highest)
    {
        // Steps of a quarter octave: hundreds of notes share a few tables.
        var count = (int)Math.Pow(2, Math.Floor(4 * Math.Log2(Math.Clamp(15000 / highest, 1, 256))) / 4);
        // 440 Hz leaves room for 34 partials and is rounded down to 32, as are pitches from about
        // 395 to 468 Hz. The count belongs to the key because the same wave needs a table for
        // each.
        return tables.GetOrAdd((partials == null ? wave : string.Join(' ', partials), count), _ => Build(wave, partials, count));
    }

    public static float Read(float[] table, double phase)
    {
        // The mask wraps the index, which works because Size is a power of two; the last entry
        // blends into the first. The phase may exceed 1 but must not be negative.
        var at = phase * Size;
        var (from, to) = (table[(int)at & (Size - 1)], table[((int)at + 1) & (Size - 1)]);
        return from + (to - from) * (float)(at - (int)at);
    }

    private static float[] Build(string wave, double[]? partials, int count)
    {
        var table = new float[Size];
        for (var n = 1; n <= count; n++)
        {
            // Partials beyond the end of a given list count as 0. The triangle has odd ones only,
            // with changing sign: 1, 0, -1/9, 0, 1/25.
            var gain = partials != null ? partials.ElementAtOrDefault(n - 1) : wave switch
            {
                "" => n == 1 ? 1 : 0,
                "saw" => 1.0 / n,
                "triangle" => (n % 4) switch { 1 => 1, 3 => -1, _ => 0 } / (double)(n * n),
                "throat" => Math.Pow(n, -0.75),
                _ => throw new InvalidDataException($"unknown wave '{wave}'"),
            };
            for (var i = 0; i < Size && gain != 0; i++)
            {
                // Walking through the base sine n entries at a time gives the nth partial.
                table[i] += (float)gain * sine[(i * n) & (Size - 1)];
            }
        }
        var peak = Signal.Peak(table);
        return [.. table.Select(value => value / peak)];
    }
}
