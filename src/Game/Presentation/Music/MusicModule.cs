/*
 * Keeps the tracks of one piece running together and changes what is heard by moving their volume
 * factors. PlayMusic replaces the set; FadeVolume and CrossFade act at once or queue an
 * enumerator, and RunFades plays the queued ones one after another. StepBack runs beside that
 * queue and scales the outcome through presence, so it neither waits for a fade nor disturbs one.
 * Fades, blends and presence meet in SetFactor, which hands a sound its factor times presence.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Music;

/// <summary>Plays a set's tracks as looping sounds and gives each its fraction of the volume, so that a change of track loads nothing.</summary>
public sealed class MusicModule(AssetPath configPath) : BaseModule(configPath), IMusicModule
{
    private const float SteppedBack = 0.3f, SecondsBack = 0.15f, SecondsForth = 1.5f;

    private readonly Queue<IEnumerator> fadeCoroutinesQueue = [];
    /// <summary>
    /// Factor is kept without presence, so that SetPresence can apply it again and again without
    /// the scaling adding up.
    /// </summary>
    private (SoundId Id, SoundObject? Sound, float Factor)[] currentMusic = [];
    private int currentMusicIndex;
    /// <summary>
    /// Outlives StopMusic, which is how PlayMusic can carry the volume over to the next set.
    /// </summary>
    private float currentMusicVolume = 1;
    private FrameTask? currentFadeCoroutine;
    private FrameTask? stepBack;

    /// <summary>Below 1 while the music has stepped back.</summary>
    private float presence = 1;

    public override string Id => nameof(IMusicModule);

    public override long InitTimeout => -1;

    public MusicModuleConfig Config
    {
        get => field ?? throw new InvalidOperationException("The music module is not initialised.");
        private set;
    }

    private static ISoundModule SoundModule => GameEngine.Module<ISoundModule>();

    public void ApplyVolumeSettings(float volume) => Array.ForEach(currentMusic, static track => track.Sound?.UpdateSoundVolume());

    public void PlayMusic(SoundId[]? parallelTracks, int targetIndex, bool resetVolume)
    {
        if (parallelTracks is null or [] || parallelTracks.Contains(SoundId.Invalid))
        {
            GameEngine.Platform.Log.Error("Trying to play invalid music");
            return;
        }

        // Must come before the new set is stored, since it stops the sounds by the ids in
        // currentMusic and drops fades meant for the old tracks.
        StopMusic();
        currentMusicVolume = resetVolume ? 1 : currentMusicVolume;
        currentMusic = [.. parallelTracks.Select(static id => (id, SoundModule.PlaySound(id), 0f))];
        // An index outside the set falls back to the first track: with 2 tracks, 2 or -1 becomes
        // 0.
        currentMusicIndex = IsTrack(targetIndex) ? targetIndex : 0;
        for (var i = 0; i < currentMusic.Length; i++)
        {
            SetFactor(i, i == currentMusicIndex ? currentMusicVolume : 0);
        }
    }

    public void StopMusic()
    {
        Array.ForEach(currentMusic, static track => SoundModule.StopSoundGroup(track.Id));
        currentMusic = [];
        fadeCoroutinesQueue.Clear();
        if (currentFadeCoroutine is not null)
        {
            StopCoroutine(currentFadeCoroutine);
        }
    }

    /// <summary>
    /// With no music playing the volume is only remembered, and a later PlayMusic without a reset
    /// starts from it.
    /// </summary>
    public void FadeVolume(float targetVolume, float fadeDuration)
    {
        targetVolume = Math.Clamp(targetVolume, 0, 1);
        if (currentMusic.Length > 0 && fadeDuration > 0)
        {
            Enqueue(FadeVolume_Internal(targetVolume, fadeDuration));
        }
        else
        {
            SetVolume(targetVolume);
        }
    }

    public void CrossFade(int targetIndex, float fadeDuration)
    {
        if (currentMusic.Length == 0)
        {
            return;
        }

        if (!IsTrack(targetIndex))
        {
            GameEngine.Platform.Log.Error("Trying to crossfade to an invalid music index");
        }
        else if (fadeDuration > 0)
        {
            Enqueue(CrossFade_Internal(targetIndex, fadeDuration));
        }
        else
        {
            Blend(currentMusicIndex, targetIndex, fraction: 1);
        }
    }

    public void StepBack(float seconds)
    {
        if (stepBack is not null)
        {
            StopCoroutine(stepBack);
        }

        stepBack = StartCoroutine(StepBack_Internal(seconds));
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<MusicModuleConfig>(config => Config = config);

    /// <summary>
    /// One runner serves the whole queue: a fade asked for while it runs just waits its turn, and a
    /// new runner starts only when there is none or the last is over.
    /// </summary>
    private void Enqueue(IEnumerator fade)
    {
        fadeCoroutinesQueue.Enqueue(fade);
        if (currentFadeCoroutine is null or { IsOver: true })
        {
            currentFadeCoroutine = StartCoroutine(RunFades());
        }
    }

    private IEnumerator RunFades()
    {
        while (fadeCoroutinesQueue.TryDequeue(out var fade))
        {
            yield return fade;
        }
    }

    private IEnumerator FadeVolume_Internal(float target, float seconds)
    {
        // Read when the fade's turn comes, not when it was asked for, so it starts from where the
        // fade before it ended.
        var initial = currentMusicVolume;
        yield return Progress.Over(seconds, fraction => SetVolume(float.Lerp(initial, target, fraction)));
    }

    /// <summary>It begins at the track that is heard when its turn comes: day may return while night is still fading in.</summary>
    private IEnumerator CrossFade_Internal(int target, float seconds)
    {
        var source = currentMusicIndex;
        if (source != target)
        {
            yield return Progress.Over(seconds, fraction => Blend(source, target, fraction));
        }
    }

    private IEnumerator StepBack_Internal(float seconds)
    {
        // A second call may interrupt the return, say at 0.65; starting from there instead of 1
        // avoids a jump in volume.
        var initial = presence;
        yield return Progress.Over(SecondsBack, fraction => SetPresence(float.Lerp(initial, SteppedBack, fraction)));
        yield return new WaitForSeconds(seconds);
        yield return Progress.Over(SecondsForth, fraction => SetPresence(float.Lerp(SteppedBack, 1, fraction)));
    }

    private void SetPresence(float value)
    {
        presence = value;
        for (var i = 0; i < currentMusic.Length; i++)
        {
            SetFactor(i, currentMusic[i].Factor);
        }
    }

    private void SetVolume(float volume)
    {
        currentMusicVolume = volume;
        SetFactor(currentMusicIndex, volume);
    }

    /// <summary>
    /// At volume 0.8 and fraction 0.25 the source gets 0.6 and the target 0.2. The target is set
    /// last, so an instant blend of a track with itself ends at full volume, not silent. The index
    /// moves only at fraction 1.
    /// </summary>
    private void Blend(int source, int target, float fraction)
    {
        SetFactor(source, currentMusicVolume * (1 - fraction));
        SetFactor(target, currentMusicVolume * fraction);
        currentMusicIndex = fraction < 1 ? currentMusicIndex : target;
    }

    private void SetFactor(int index, float factor)
    {
        // Lets SetVolume run while no track is loaded.
        if (!IsTrack(index))
        {
            return;
        }

        currentMusic[index].Factor = factor;
        if (currentMusic[index].Sound is { } sound)
        {
            sound.ExternalFadeVolumeModifier = factor * presence;
            sound.UpdateSoundVolume();
        }
    }

    private bool IsTrack(int index) => index >= 0 && index < currentMusic.Length;
}
