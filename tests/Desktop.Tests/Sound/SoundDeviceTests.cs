/*
 * Plays real sound files through a SoundDevice and counts its voices, reads its gain and rewinds
 * its files. Listen builds a platform on a manual clock, hands it to the test with the device and
 * demands an empty log at the end. Time passes only when a test moves the clock, so that lengths
 * of clips can be crossed exactly. VoicesAfter joins the three steps of a frame.
 */
using Fennow.Desktop.Sound;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Sound;
using Fennow.Game.Core;

namespace Fennow.Desktop.Tests.Sound;

[Collection(GraphicsFixture.Name)]
public class SoundDeviceTests(GraphicsFixture graphics)
{
    private static readonly FolderSource built = new(Installation.BuiltContent);

    private readonly ManualClock clock = new();

    [Fact]
    public void Hundreds_of_sounds_at_a_time_are_no_error_and_give_their_voices_back() => Listen((platform, device) =>
    {
        Play(platform, new SoundClip("music/Music_Menu.ogg", 80));
        for (var i = 0; i < 400; i++)
        {
            Play(platform, new SoundClip("sounds/SFX_Chest_Open_1.wav", 2));
        }

        Assert.True(VoicesAfter(0, platform, device) > 100);
        // After 3 seconds the clips of 2 seconds are over and only the music of 80 is left.
        Assert.Equal(1, VoicesAfter(3, platform, device));
    });

    [Fact]
    public void A_sound_shorter_than_its_frame_is_heard_to_its_end_but_a_stopped_one_is_not() => Listen((platform, device) =>
    {
        var click = Play(platform, new SoundClip("sounds/SFX_Chest_Open_1.wav", 0.1f));
        var music = Play(platform, new SoundClip("music/Music_Menu.ogg", 80));
        // One step of 0.2 seconds skips the whole click of 0.1 before the device has first
        // updated, and yet both voices must exist.
        clock.Move(0.2);
        device.Update();
        Assert.Equal(2, device.VoiceCount);

        click.Stop();
        music.Stop();
        // The elements are evaluated in order: one voice is left after 0.01 seconds, none after
        // another second.
        Assert.Equal([1, 0], [VoicesAfter(0.01, platform, device), VoicesAfter(1, platform, device)]);
    });

    [Fact]
    public void Twenty_sounds_at_once_are_turned_down_so_that_they_do_not_clip_and_the_volume_comes_back() => Listen((platform, device) =>
    {
        var (mix, samples) = (new float[8000], new short[8000]);
        foreach (var file in built.Paths.Where(static path => path.StartsWith("sounds/spell_", StringComparison.Ordinal)).Order().Take(20))
        {
            Play(platform, new SoundClip(file, 1));
            using var reader = SampleReader.Open(file, built.Read(file)!);
            // Read is called once and gives the count, so a file with fewer than 8000 samples adds
            // only what it has.
            for (var i = reader.Read(samples) - 1; i >= 0; i--)
            {
                mix[i] += samples[i] / (float)short.MaxValue;
            }
        }

        // The usual gain must be read before the sounds reach the device. With a peak of 4 and a
        // usual gain of 0.5 the mix would reach 2, so the gain would have to fall to 0.25 or less.
        var (usual, peak) = (device.Gain, mix.Max(Math.Abs));
        Assert.Equal(20, VoicesAfter(0, platform, device));
        Assert.True(peak * usual > 1 && peak * device.Gain <= 1, $"The mix reaches {peak} at a gain of {device.Gain}.");

        // Three seconds in small steps outlast the clips of one second and let the gain climb
        // back.
        for (var frame = 0; frame < 30; frame++)
        {
            VoicesAfter(0.1, platform, device);
        }

        Assert.Equal(usual, device.Gain);
    });

    [Theory]
    [InlineData("music/Music_Defeat.ogg")]
    [InlineData("sounds/SFX_Chest_Open_1.wav")]
    public void A_file_read_to_its_end_begins_again_as_it_began(string file)
    {
        using var reader = SampleReader.Open(file, built.Read(file)!);
        var (first, again) = (new short[20_000], new short[20_000]);

        reader.Read(first);
        while (reader.Read(again) > 0)
        {
        }

        // The buffer still holds samples from the end of the file, which the read after Seek must
        // overwrite.
        reader.Seek(0);
        reader.Read(again);
        // Keeps two stretches of silence from passing as equal.
        Assert.Contains(first, static sample => sample > 100);
        Assert.Equal(first, again);
    }

    private static SoundSource Play(Platform platform, SoundClip clip)
    {
        var source = platform.Scenes.Lasting.Create("sound").Add(new SoundSource { Clip = clip });
        source.Play();
        return source;
    }

    /// <summary>
    /// The order matters: the platform's frame sees the moved clock, and the device then takes over
    /// what the frame left.
    /// </summary>
    private int VoicesAfter(double seconds, Platform platform, SoundDevice device)
    {
        clock.Move(seconds);
        platform.RunFrame();
        device.Update();
        return device.VoiceCount;
    }

    private void Listen(Action<Platform, SoundDevice> test) => graphics.Run(_ =>
    {
        var platform = new Platform(clock);
        List<LogEntry> log = [];
        // Listens before the device exists, so that a complaint while it opens also fails the
        // test.
        platform.Log.Written += log.Add;
        platform.Assets.Add(built);
        using var device = new SoundDevice(platform);
        test(platform, device);
        Assert.Empty(log);
    });
}
