using Fennow.Engine.Objects;

namespace Fennow.Engine.Sound;

/// <summary>
/// Plays a clip on real time. It needs no sound device: the clock alone says where it is and when it ends, and the
/// program makes heard what stands in <see cref="Platform.Sounds"/>. It stops when its object is switched off.
/// </summary>
public sealed class SoundSource : Component
{
    private bool isStarted;

    // The place in the clip at a moment of the clock; all later places follow from the two.
    private double markedPlace;
    private double markedAt;

    public SoundClip? Clip { get; set; }

    public bool Loops { get; set; }

    public float Volume { get; set; } = 1;

    public bool IsMuted { get; set; }

    /// <summary>How much faster, and so higher, than recorded.</summary>
    public float Pitch
    {
        get;
        set
        {
            Mark(Time);
            field = value;
        }
    } = 1;

    public bool IsPaused { get; private set; }

    public bool IsPlaying => IsSounding && !IsPaused;

    /// <summary>Whether it has played to its end, and was not stopped since.</summary>
    public bool HasRunOut => isStarted && !IsSounding;

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get => Clip is { Seconds: > 0 and var length } ? (float)(Loops ? Place % length : Math.Min(Place, length)) : 0;
        set
        {
            Mark(value);
            Take++;
            if (isStarted)
            {
                Platform.Sounds.Add(this);
            }
        }
    }

    /// <summary>Rises with each start and each leap, where a device has to begin anew.</summary>
    public int Take { get; private set; }

    /// <summary>Started and not over, though it may be paused.</summary>
    internal bool IsSounding => isStarted && Clip is not null && (Loops || Place < Clip.Seconds);

    private double Place => markedPlace + (isStarted && !IsPaused ? (Platform.Clock.RealTime - markedAt) * Pitch : 0);

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        if (IsRunning)
        {
            (isStarted, IsPaused) = (true, false);
            Time = 0;
        }
    }

    public void Pause(bool isPaused)
    {
        Mark(Time);
        IsPaused = isPaused;
    }

    public void Stop()
    {
        (isStarted, IsPaused, markedPlace) = (false, false, 0);
        Platform.Sounds.Remove(this);
    }

    protected override void OnDisabled() => Stop();

    private void Mark(double place) => (markedPlace, markedAt) = (place, isStarted ? Platform.Clock.RealTime : 0);
}
