using Fennow.ContentBuilder.Sounds.Mixing;
using OggVorbisEncoder;

namespace Fennow.ContentBuilder.Sounds.Files;

/// <summary>Music is packed to a tenth of its size and unpacked while it plays.</summary>
internal static class VorbisFile
{
    private const float Quality = 0.5f;
    private const int Chunk = 1024;

    /// <summary>Samples at the beginning that only lead in and are never heard.</summary>
    private const int Lead = 1024;

    public static void Save(Bus sound, string path)
    {
        using var file = File.Create(path);
        var info = VorbisInfo.InitVariableBitRate(2, Signal.Rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Write(stream, file, isEnd: true);

        var state = ProcessingState.Create(info);
        // A loop is led in by its own end, so that its seam is as smooth as the rest.
        float[][] channels = [.. new[] { sound.Left, sound.Right }.Select(side => (float[])[.. side[(sound.Count - Lead)..sound.Count], .. side[..sound.Count]])];
        for (var start = 0; start < channels[0].Length; start += Chunk)
        {
            state.WriteData(channels, Math.Min(Chunk, channels[0].Length - start), start);
            Encode(state, stream, file);
        }
        state.WriteEndOfStream();
        Encode(state, stream, file);
        Write(stream, file, isEnd: true);
    }

    private static void Encode(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            Write(stream, file, isEnd: false);
        }
    }

    private static void Write(OggStream stream, Stream file, bool isEnd)
    {
        while (stream.PageOut(out var page, isEnd))
        {
            file.Write(page.Header, 0, page.Header.Length);
            file.Write(page.Body, 0, page.Body.Length);
        }
    }
}
