/*
 * Plays sounds and music on a whole TestGame and judges them by the platform's sound sources,
 * mostly by their volumes. The constructor adds the save, sound, setting and music modules and
 * then starts the game; xUnit builds a new instance for each test, so no test hears another's
 * sounds, and Dispose ends the game. A test starts something, moves game time on with Run and
 * reads the sources again. The fades show the step of time: a half-second fade-out is half done
 * after 15 frames, so a second has 60 frames.
 */
using Fennow.Engine;
using Fennow.Engine.Sound;
using Fennow.Game.Content;
using Fennow.Game.Core.Saving;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Services.Settings;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation;

public sealed class SoundTests : IDisposable
{
    private static readonly SoundId loop = new("SFX_Counter_Loop");
    private static readonly SoundId[] meadow = [new("Music_Meadow_Day"), new("Music_Meadow_Night")];

    private readonly TestGame game = TestGame.WithBuiltContent();
    private readonly SoundModule sounds;
    private readonly MusicModule music;
    private readonly SettingModule settings;

    public SoundTests()
    {
        game.Add<ISaveModule, SaveModule>(new SaveModule());
        sounds = game.Add<ISoundModule, SoundModule>(new SoundModule(AssetPath.Of("config/SoundModuleConfig")));
        settings = game.Add<ISettingModule, SettingModule>(new SettingModule());
        music = game.Add<IMusicModule, MusicModule>(new MusicModule(AssetPath.Of("config/MusicModuleConfig")));
        game.Start();
    }

    /// <summary>
    /// Rounding to one decimal lets volumes in the middle of a fade be compared exactly although
    /// frames rarely hit a round value. There is one entry per source, so the array also tells how
    /// many sources are left.
    /// </summary>
    private float[] Volumes => [.. game.Platform.Sounds.Sources.Select(static source => MathF.Round(source.Volume, 1))];

    [Fact]
    public void A_sound_lasts_its_length_without_a_device_and_waits_while_the_window_is_away()
    {
        var isComplete = false;
        var sound = sounds.PlaySound(new SoundId("SFX_Chest_Open"), new SoundArguments { Pitch = 2 })!;
        sound.OnSoundComplete = () => isComplete = true;
        // Pitch 2 plays the clip twice as fast, so it lasts half its duration. The runs stop 0.1
        // seconds before that end, then 0.05 before it, then 0.05 after it. The long run while
        // minimized must not count, or the sound would be over before the first assertion.
        var seconds = sound.ClipDuration / 2;

        game.Run(seconds: seconds - 0.1);
        game.Platform.Application.SetMinimized(true);
        game.Run(frames: 2, seconds: 60);
        game.Platform.Application.SetMinimized(false);
        game.Run(seconds: 0.05);
        Assert.True(sound.Get<SoundSource>()!.IsPlaying);

        game.Run(seconds: 0.1);
        Assert.Equal((true, false, 0), (isComplete, sound.Exists, Volumes.Length));
    }

    [Fact]
    public void A_loop_fades_in_and_outlives_its_object_to_fade_out()
    {
        var owner = game.Platform.Scenes.Lasting.Create("counter");
        var sound = sounds.PlaySound(owner, loop, new SoundArguments { FadeDuration = 1, FadeOutDuration = 0.5f })!;
        Assert.Equal([0], Volumes);
        game.Run(frames: 120);
        Assert.Equal([1], Volumes);

        sound.Dispose();
        // The owner goes while the fade-out is still running. 15 frames are 0.25 of its 0.5
        // seconds, hence volume 0.5; 16 more pass the end and the source is gone.
        owner.Destroy();
        game.Run(frames: 15);
        Assert.Equal([0.5f], Volumes);
        game.Run(frames: 16);
        Assert.Empty(Volumes);
    }

    [Fact]
    public void Unknown_sounds_and_those_beyond_their_limit_are_refused_until_there_is_room()
    {
        sounds.SoundDatabase[loop].LoadFromJson(new Dictionary<string, object> { ["maxInstanceCount"] = 2L });

        Assert.Null(sounds.PlaySound("SFX_Nothing"));
        // With a limit of two, the third sound of each round is refused. The second round succeeds
        // without a frame in between, so stopping the group has to free its places at once.
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => sounds.PlaySound(loop) is not null));
            sounds.StopSoundGroup(loop);
        }

        // The error is for the unknown name, the two warnings are for the third sound of each
        // round.
        Assert.Equal([LogLevel.Error, LogLevel.Warning, LogLevel.Warning], game.Log.Where(static entry => entry.Message.Contains("Cannot play")).Select(static entry => entry.Level));
    }

    [Fact]
    public void A_sound_whose_object_is_switched_off_makes_room_for_another()
    {
        sounds.SoundDatabase[loop].MaxInstanceCount = 1;
        var owner = game.Platform.Scenes.Lasting.Create("counter");
        sounds.PlaySound(owner, loop);
        game.Run(frames: 1);

        // No frame runs before the next sound is asked for, so the only place must be free at
        // once.
        owner.SetActive(false);

        Assert.NotNull(sounds.PlaySound(loop));
    }

    [Fact]
    public void Equal_sounds_of_one_moment_are_heard_together_each_with_a_take_of_its_own()
    {
        for (var i = 0; i < 20; i++)
        {
            sounds.PlaySound("spell_melee_hit");
        }

        game.Run(frames: 2);

        var heard = game.Platform.Sounds.Sources;
        Assert.Equal(20, heard.Count(static source => source is { IsPlaying: true, Pitch: 1 }));
        // Twenty plays have to bring up each of the group's clips at least once, which can hold
        // only while it has no more than 20 sub-items.
        Assert.Equal(sounds.SoundDatabase[new SoundId("spell_melee_hit")].SubItems.Length, heard.Select(static source => source.Clip).Distinct().Count());
    }

    [Fact]
    public void The_music_steps_back_and_returns_to_what_it_has_been_faded_to_meanwhile()
    {
        music.PlayMusic(meadow, targetIndex: 0, resetVolume: true);
        music.StepBack(seconds: 1);
        game.Run(frames: 30);
        Assert.Equal([0.3f, 0], Volumes);

        // The new volume is set while the music is still stepped back. It has to return to 0.5,
        // not to the 1 it had before.
        music.FadeVolume(0.5f, 0);
        game.Run(frames: 150);
        Assert.Equal([0.5f, 0], Volumes);
    }

    [Fact]
    public void The_ambiance_has_the_volume_of_the_effects()
    {
        sounds.InitializeFromSaveGame(musicVolume: 30, sfxVolume: 70);

        Assert.Equal((30, 70), (sounds.GetVolumeModifier(ESoundType.Music), sounds.GetVolumeModifier(ESoundType.Ambiance)));

        // The start values 30 and 70 differ, so the ambiance is seen to follow the effects and not
        // the music; the same must hold for a later change.
        settings.UpdateSFXVolume(0);
        Assert.Equal(0, sounds.GetVolumeModifier(ESoundType.Ambiance));
    }

    [Fact]
    public void Fades_of_the_music_follow_one_another_and_its_volume_carries_over()
    {
        // Index 5 lies outside the two tracks, and the first one plays instead.
        music.PlayMusic(meadow, targetIndex: 5, resetVolume: true);
        Assert.Equal([1, 0], Volumes);

        music.CrossFade(1, 1);
        music.CrossFade(0, 1);
        music.FadeVolume(0.4f, 1);
        // The three fades of a second each are queued. After 1.5 seconds the second is half done,
        // and the volume is not yet touched; after 190 frames all are over.
        game.Run(frames: 90);
        Assert.Equal([0.5f, 0.5f], Volumes);
        game.Run(frames: 100);
        Assert.Equal([0.4f, 0], Volumes);

        // The ten-second fade must end with the change of music: had it run on for one second, the
        // volume would be 0.46 and round to 0.5.
        music.FadeVolume(1, 10);
        music.PlayMusic(meadow, targetIndex: 1, resetVolume: false);
        game.Run(frames: 60);
        Assert.Equal([0, 0.4f], Volumes);
    }

    [Fact]
    public void Settings_hold_at_once_and_last_when_they_are_saved()
    {
        music.PlayMusic(music.Config.MenuMusic.GetPlayableTracks(), 0, resetVolume: true);
        settings.UpdateMusicVolume(0.5f);
        Assert.Equal([0.5f], Volumes);
        settings.Language = "de";
        // This comes after the language is set and is gone after Initialize, which brings back
        // 100, while the language and the music volume set before it return as saved.
        settings.UpdateSFXVolume(0);

        game.Platform.Texts.Language = "en";
        game.Run(until: settings.Initialize()!);

        Assert.Equal(("de", 50, 100), (game.Platform.Texts.Language, sounds.GetVolumeModifier(ESoundType.Music), sounds.GetVolumeModifier(ESoundType.Sfx)));
    }

    public void Dispose() => game.Dispose();
}
