using System.Numerics;
using Fennow.Engine;

namespace Fennow.Game.Presentation.Effects;

/// <summary>How one visual effect is shown.</summary>
public sealed record VfxArguments
{
    public Vector3 PositionOffset { get; init; }

    public Vector3 Scale { get; init; } = Vector3.One;

    /// <summary>Degrees around each axis.</summary>
    public Vector3 RotationOffset { get; init; }

    public float DelayBeforeActivation { get; init; }

    /// <summary>Seconds after which the effect goes; not above 0 for as long as it is wanted.</summary>
    public float Duration { get; init; } = -1;

    /// <summary>Lasts as long as its longest emitter, whatever <see cref="Duration"/> says.</summary>
    public bool PlayOnce { get; init; }

    /// <summary>Stays where it began when its parent moves on.</summary>
    public bool SetParentNull { get; init; }

    /// <summary>The least time that fading out takes.</summary>
    public float DisposeTime { get; init; } = -1;

    public string AnimOutTrigger { get; init; } = "";

    public bool UseColor { get; init; }

    public Color Color { get; init; }

    /// <summary>The sprite that its particles show in place of their own; empty for none.</summary>
    public string OverrideTexture { get; init; } = "";
}
