using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Sound;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>One play of a sound, from the loading of its clip to its end. All its times are real time.</summary>
public sealed class SoundObject : PooledObject, IApplicationListener
{
    private SoundPlay? play;
    private IRequest? assetRequest;
    private SoundSource? source;
    private float fadeVolumeModifier = 1;
    private bool wasPauseOnAppPaused;

    public SoundId SoundId => play?.Id ?? SoundId.Invalid;

    public SoundArguments? SoundArgs => play?.Args;

    /// <summary>From when its clip is there until it is gone.</summary>
    public bool IsInit => play is not null;

    public bool IsDisposed { get; private set; }

    public Action? OnSoundComplete { private get; set; }

    /// <summary>A fraction of the volume for whoever fades it from outside; it counts from the next <see cref="UpdateSoundVolume"/>.</summary>
    public float ExternalFadeVolumeModifier { get; set; } = 1;

    public float ClipDuration => source?.Clip?.Seconds ?? -1;

    public bool Mute
    {
        get => source?.IsMuted ?? false;
        set => source?.IsMuted = value;
    }

    public float Pitch
    {
        get => source?.Pitch ?? 1;
        set => source?.Pitch = value;
    }

    public void Pause(bool pause) => source?.Pause(pause);

    /// <summary>Nothing starts below an inactive object.</summary>
    public void Play()
    {
        Object.SetActive(true);
        if (play is not null && source is not null && !IsDisposed)
        {
            StartTask(Play_internal(play, source));
        }
    }

    /// <summary>A sound whose clip is still loading works its volume out when it starts.</summary>
    public void UpdateSoundVolume()
    {
        if (play is { Item: var item })
        {
            source?.Volume = play.Module.GetVolumeModifier(item.SoundType) / 100f * ExternalFadeVolumeModifier * fadeVolumeModifier * item.Volume;
        }
    }

    /// <summary>Stops it, after its fade-out if it has one.</summary>
    public void Dispose(bool isInstant = false)
    {
        if (IsDisposed || !Exists)
        {
            return;
        }

        // The fade-out must outlive the object that the sound belonged to.
        IsDisposed = true;
        Object.SetParent(play?.Container);
        Platform.Tasks.Start(Dispose_internal(isInstant));
    }

    public void OnApplicationPause(bool isPaused)
    {
        if (isPaused ? source is { IsPlaying: true } : wasPauseOnAppPaused)
        {
            wasPauseOnAppPaused = isPaused;
            Pause(isPaused);
        }
    }

    internal void Init(SoundPlay asked, IAssetRequest<SoundClip> clip)
    {
        (play, assetRequest) = (asked, clip);
        Transform.LocalPosition = asked.Args.PositionOffset;
        source = Object.Add(new SoundSource { Clip = clip.Asset, Loops = asked.Item.Loop });
    }

    /// <summary>Switched off with its object it is silent for good, and would only count towards its sound's limit.</summary>
    protected override void OnDisabled() => Object.Destroy();

    protected override void OnDestroyed() => DestroySound();

    private IEnumerator Play_internal(SoundPlay asked, SoundSource output)
    {
        var args = asked.Args;
        if (args.DelayBeforeActivation > 0)
        {
            yield return new WaitForSeconds(args.DelayBeforeActivation, IsRealTime: true);
        }

        output.Pitch = args.Pitch;
        UpdateSoundVolume();
        StartTask(FadeSound(from: 0, to: 1, args.FadeDuration));
        output.Play();
        if (args.Duration > 0)
        {
            yield return new WaitForSeconds(args.Duration, IsRealTime: true);
        }
        else if (output.Loops)
        {
            yield break;
        }

        while (args.Duration <= 0 && (output.IsPlaying || output.IsPaused))
        {
            yield return null;
        }

        Dispose();
    }

    private IEnumerator FadeSound(float from, float to, float seconds)
    {
        var start = Platform.Clock.RealTime;
        for (var fraction = 0f; seconds > 0 && fraction < 1 && Exists;)
        {
            fraction = Math.Min((float)(Platform.Clock.RealTime - start) / seconds, 1);
            fadeVolumeModifier = float.Lerp(from, to, fraction);
            UpdateSoundVolume();
            if (fraction < 1)
            {
                yield return null;
            }
        }
    }

    private IEnumerator Dispose_internal(bool isInstant)
    {
        if (!isInstant && play is { Args.FadeOutDuration: > 0 and var seconds })
        {
            // A fade-in that is still under way would pull the other way.
            StopTasks();
            yield return FadeSound(from: fadeVolumeModifier, to: 0, seconds);
        }

        if (Exists)
        {
            OnSoundComplete?.Invoke();
            DestroySound();
        }
    }

    private void DestroySound()
    {
        source?.Stop();
        assetRequest?.Unload();
        (play, assetRequest) = (null, null);
        Object.Destroy();
    }
}

/// <summary>What was asked of the module for one play.</summary>
/// <param name="Container">Where sounds stand that belong to no object.</param>
internal sealed record SoundPlay(SoundId Id, SoundItem Item, SoundArguments Args, ISoundModule Module, SceneObject? Container);
