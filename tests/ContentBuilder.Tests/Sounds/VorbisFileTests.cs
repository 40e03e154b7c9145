/*
 * Writes a generated stereo signal with VorbisFile.Save and decodes it with NVorbis, to prove that
 * the length and the position of the samples survive lossy coding.
 */
using Fennow.ContentBuilder.Sounds;
using Fennow.ContentBuilder.Sounds.Files;
using Fennow.ContentBuilder.Sounds.Mixing;
using NVorbis;

namespace Fennow.ContentBuilder.Tests.Sounds;

public class VorbisFileTests
{
    [Fact]
    public void A_loop_comes_back_with_every_sample_in_its_place()
    {
        using var sound = new Bus();
        sound.Reach(Signal.Rate + 123);
        // The phase grows with the square of i, so the pitch rises all the way and a shifted
        // signal does not match itself.
        for (var i = 0; i < sound.Count; i++)
            sound.Left[i] = sound.Right[i] = 0.5f * MathF.Sin(i * i * 0.000002f);

        var path = Path.GetTempFileName();
        VorbisFile.Save(sound, path);
        using (var file = new VorbisReader(path))
        {
            Assert.Equal(sound.Count, file.TotalSamples);
            // One stereo frame more than expected, so that surplus samples would show in the
            // count.
            var read = new float[2 * sound.Count + 2];
            var count = 0;
            for (int more; (more = file.ReadSamples(read, count, read.Length - count)) > 0;)
                count += more;
            Assert.Equal(2 * sound.Count, count);
            // The samples are interleaved, left at the even indexes.
            var error = Enumerable.Range(0, sound.Count).Average(i => Math.Abs(read[2 * i] - sound.Left[i]));
            Assert.InRange(error, 0, 0.02);
        }
        File.Delete(path);
    }
}
