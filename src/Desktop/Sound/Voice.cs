using System.Runtime.InteropServices;
using Fennow.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Fennow.Desktop.Sound;

/// <summary>One take of a source on the sound card, which is kept supplied some way ahead of what is heard.</summary>
internal sealed class Voice : IDisposable
{
    private const int PiecesPerSecond = 8;

    /// <summary>A frame may stall for most of a second before a gap is heard.</summary>
    private const int PiecesAhead = 8;

    /// <summary>Spreads the unpacking of a piece of music over its first frames.</summary>
    private const int MostPiecesAtOnce = 3;

    private readonly SampleReader reader;
    private readonly DynamicSoundEffectInstance output;
    private readonly byte[] piece;
    private readonly float[] peaks = new float[PiecesAhead];
    private int supplied;
    private bool isRead;

    public Voice(SoundSource source, string file, SampleReader reader)
    {
        (Source, Take, File, this.reader) = (source, source.Take, file, reader);
        output = new DynamicSoundEffectInstance(reader.Rate, (AudioChannels)reader.Channels);
        piece = new byte[reader.Rate / PiecesPerSecond * reader.Channels * sizeof(short)];

        // What was started in this frame is heard from its beginning, unless that would be noticeably late.
        if (source.Time > 0.25)
        {
            reader.Seek(source.Time);
        }
    }

    public SoundSource Source { get; }

    public int Take { get; }

    /// <summary>What it plays.</summary>
    public string File { get; }

    /// <summary>The real time at which its source ends by itself, as far as is known.</summary>
    public double EndsAt { get; private set; }

    /// <summary>The most that it adds to the mix during the piece that is heard and the next; 1 is full scale.</summary>
    public float Peak
    {
        get
        {
            var heard = supplied - output.PendingBufferCount;
            return Source.IsPaused ? 0 : Volume * Math.Max(PeakOf(heard), PeakOf(heard + 1));
        }
    }

    private float Volume => Source.IsMuted ? 0 : Math.Clamp(Source.Volume, 0, 1);

    /// <exception cref="InstancePlayLimitException">The sound card has no voice left.</exception>
    public void Follow(float gain)
    {
        EndsAt = Source.Loops || Source.IsPaused || Source.Clip is not { } clip
            ? double.PositiveInfinity
            : Source.Platform.Clock.RealTime + ((clip.Seconds - Source.Time) / Source.Pitch);
        output.Volume = Volume * gain;
        output.Pitch = Math.Clamp(MathF.Log2(Math.Max(Source.Pitch, float.Epsilon)), -1, 1);
        if (Source.IsPaused && output.State == SoundState.Playing)
        {
            output.Pause();
        }
        else if (!Source.IsPaused && output.State != SoundState.Playing)
        {
            output.Play();
        }
    }

    public void KeepSupplied()
    {
        for (var i = 0; i < MostPiecesAtOnce && !isRead && output.PendingBufferCount < PiecesAhead; i++)
        {
            Supply();
        }
    }

    public void Dispose()
    {
        output.Dispose();
        reader.Dispose();
    }

    private void Supply()
    {
        var samples = MemoryMarshal.Cast<byte, short>(piece.AsSpan());
        var count = reader.Read(samples);
        if (count < samples.Length && Source.Loops)
        {
            reader.Seek(0);
            count += reader.Read(samples[count..]);
        }

        isRead = count == 0;
        if (!isRead)
        {
            var peak = 0;
            foreach (int sample in samples[..count])
            {
                peak = Math.Max(peak, Math.Abs(sample));
            }

            peaks[supplied++ % PiecesAhead] = peak / (float)short.MaxValue;
            output.SubmitBuffer(piece, 0, count * sizeof(short));
        }
    }

    private float PeakOf(int index) => index < supplied ? peaks[index % PiecesAhead] : 0;
}
