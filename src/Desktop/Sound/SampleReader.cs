/*
 * Turns a sound file already held in memory into interleaved 16-bit samples. Open picks the
 * format, and each reader keeps its own position, which Read advances and Seek moves. A Voice
 * reads piece after piece, seeks to 0 when its source loops, and disposes the reader at the end.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Fennow.Desktop.Sound;

/// <summary>Gives the samples of a sound file piece by piece, 16 bits each, the channels by turns.</summary>
internal abstract class SampleReader : IDisposable
{
    public abstract int Channels { get; }

    /// <summary>Samples a second on each channel.</summary>
    public abstract int Rate { get; }

    /// <summary>
    /// The comparison is case-sensitive, and every other ending is read as a wave.
    /// </summary>
    public static SampleReader Open(string file, byte[] content) =>
        file.EndsWith(".ogg", StringComparison.Ordinal) ? new Vorbis(content) : new Wave(content);

    public abstract void Seek(double seconds);

    /// <returns>How many samples were read: fewer than asked only at the end.</returns>
    public abstract int Read(Span<short> samples);

    public virtual void Dispose()
    {
    }

    /// <summary>As the content builder writes them: a header of fixed length, then the samples.</summary>
    private sealed class Wave(byte[] content) : SampleReader
    {
        private const int HeaderLength = 44;

        /// <summary>
        /// Counts single samples over all channels, not bytes or moments in time.
        /// </summary>
        private int position;

        public override int Channels { get; } = BinaryPrimitives.ReadInt16LittleEndian(content.AsSpan(22));

        public override int Rate { get; } = BinaryPrimitives.ReadInt32LittleEndian(content.AsSpan(24));

        private ReadOnlySpan<short> All => MemoryMarshal.Cast<byte, short>(content.AsSpan(HeaderLength));

        /// <summary>
        /// The cast rounds down to a whole moment before the channels are multiplied in, so reading
        /// resumes on the first channel: 0.25 s at 22050 Hz in stereo gives 5512 * 2 = 11024. A
        /// time past the end stops at the length, and Read then returns 0.
        /// </summary>
        public override void Seek(double seconds) => position = Math.Min((int)(seconds * Rate) * Channels, All.Length);

        public override int Read(Span<short> samples)
        {
            var count = Math.Min(samples.Length, All.Length - position);
            All.Slice(position, count).CopyTo(samples);
            position += count;
            return count;
        }
    }

    private sealed class Vorbis(byte[] content) : SampleReader
    {
        private readonly VorbisReader reader = new(new MemoryStream(content), closeOnDispose: true);
        private float[] decoded = [];

        public override int Channels => reader.Channels;

        public override int Rate => reader.SampleRate;

        /// <summary>
        /// Here positions count per channel, so the channels are not multiplied in.
        /// </summary>
        public override void Seek(double seconds) => reader.SeekTo(Math.Min((long)(seconds * Rate), reader.TotalSamples - 1));

        public override int Read(Span<short> samples)
        {
            // The buffer only grows and may be longer than this request, so the read below passes
            // the length explicitly.
            if (decoded.Length < samples.Length)
            {
                decoded = new float[samples.Length];
            }

            var count = reader.ReadSamples(decoded, 0, samples.Length);
            for (var i = 0; i < count; i++)
            {
                // Decoded peaks can go beyond full scale: 1.2 is cut to 1 and becomes 32767, where
                // the bare product would not fit a short.
                samples[i] = (short)(Math.Clamp(decoded[i], -1, 1) * short.MaxValue);
            }

            return count;
        }

        public override void Dispose() => reader.Dispose();
    }
}
