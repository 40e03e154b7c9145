using System.Numerics;

namespace Fennow.Game.Presentation.Sound;

/// <summary>How one sound is played.</summary>
public sealed record SoundArguments
{
    public Vector3 PositionOffset { get; init; }

    public float DelayBeforeActivation { get; init; }

    /// <summary>Seconds after which the sound stops; not above 0 for its whole length.</summary>
    public float Duration { get; init; } = -1;

    public float FadeDuration { get; init; } = -1;

    public float FadeOutDuration { get; init; } = -1;

    public float Pitch { get; init; } = 1;
}
