/*
 * Writes a bus as an uncompressed PCM wave file. Save first turns the channels into one array of
 * 16-bit samples, averaged for mono or alternating left and right for stereo, because the sizes in
 * the header depend on its length.
 */
using System.Runtime.InteropServices;
using Fennow.ContentBuilder.Sounds.Mixing;

namespace Fennow.ContentBuilder.Sounds.Files;

/// <summary>Effects are kept as they sound, 16 bits a sample, so that they play without being decoded first.</summary>
internal static class WaveFile
{
    public static void Save(Bus sound, string path, bool stereo)
    {
        var channels = stereo ? 2 : 1;
        var samples = new short[sound.Count * channels];
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] = (short)Math.Round((!stereo ? (sound.Left[i] + sound.Right[i]) / 2 : i % 2 == 0 ? sound.Left[i / 2] : sound.Right[i / 2]) * 32767);
        }

        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + samples.Length * 2);
        file.Write("WAVEfmt "u8);
        // Each int packs two 16-bit fields, the low half first: 1 | channels << 16 is format 1
        // (PCM), then the channel count.
        foreach (var number in (int[])[16, 1 | channels << 16, Signal.Rate, Signal.Rate * channels * 2, channels * 2 | 16 << 16])
        {
            file.Write(number);
        }

        file.Write("data"u8);
        file.Write(samples.Length * 2);
        file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
    }
}
