using Fennow.Desktop.Sound;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Sound;
using Fennow.Game.Core;

namespace Fennow.Desktop.Tests.Sound;

[Collection(Studio.Name)]
public class SoundDeviceTests(Studio studio)
{
    private static readonly FolderSource Built = new(Installation.BuiltContent);

    [Fact]
    public void Hundreds_of_sounds_at_a_time_are_no_error_and_give_their_voices_back() => studio.Run(_ =>
    {
        var clock = new ManualClock();
        var platform = new Platform(clock);
        List<LogEntry> log = [];
        platform.Log.Written += log.Add;
        platform.Assets.Add(Built);
        using var device = new SoundDevice(platform);
        Play(new SoundClip("music/Music_Menu.ogg", 80));
        for (var i = 0; i < 400; i++)
        {
            Play(new SoundClip("sounds/SFX_Chest_Open_1.wav", 2));
        }

        platform.RunFrame(device.Update);
        Assert.True(device.VoiceCount > 100);
        clock.Move(3);
        platform.RunFrame(device.Update);

        Assert.Equal(1, device.VoiceCount);
        Assert.Empty(log);

        void Play(SoundClip clip) => platform.Scenes.Lasting.Create("sound").Add(new SoundSource { Clip = clip }).Play();
    });

    [Theory]
    [InlineData("music/Music_Defeat.ogg")]
    [InlineData("sounds/SFX_Chest_Open_1.wav")]
    public void A_file_read_to_its_end_begins_again_as_it_began(string file)
    {
        using var reader = SampleReader.Open(file, Built.Read(file)!);
        var (first, again) = (new short[20_000], new short[20_000]);

        reader.Read(first);
        while (reader.Read(again) > 0)
        {
        }

        reader.Seek(0);
        reader.Read(again);
        Assert.Contains(first, static sample => sample > 100);
        Assert.Equal(first, again);
    }
}
