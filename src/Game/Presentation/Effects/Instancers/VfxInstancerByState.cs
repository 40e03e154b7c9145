using System.Numerics;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Effects.Instancers;

/// <summary>Which effect an animation state spawns, where and for how long.</summary>
public sealed record VfxInstancerByState
{
    /// <summary>The half of the day for which a <see cref="VfxInstancerWithStates"/> chooses it.</summary>
    public EClockCycle State { get; init; }

    public VfxId VfxId { get; init; } = VfxId.Invalid;

    /// <summary>Whether the effect goes along with the animated object.</summary>
    public bool Parent { get; init; }

    /// <summary>The name of the object on which it stands; the animated one when empty.</summary>
    public string ParentTransform { get; init; } = "";

    /// <summary>Only in the first pass of the state, not in each.</summary>
    public bool PlayOnce { get; init; }

    /// <summary>Again whenever it ends, until the state is left.</summary>
    public bool Loop { get; init; }

    /// <summary>Seconds into the pass.</summary>
    public float Delay { get; init; }

    /// <summary>Not above 0 for as long as its emitters last.</summary>
    public float Duration { get; init; } = -1;

    /// <summary>Seconds after the state is left; below 0 the effect is left alone.</summary>
    public float DestroyAfter { get; init; } = -1;

    public bool InstantDestroy { get; init; }

    public Vector3 PositionOffset { get; init; }

    public Vector3 RotationOffset { get; init; }

    public Vector3 ScaleOverride { get; init; } = Vector3.One;

    internal VfxArguments Arguments => new()
    {
        PositionOffset = PositionOffset,
        RotationOffset = RotationOffset,
        Scale = ScaleOverride,
        Duration = Duration,
        SetParentNull = !Parent,
        PlayOnce = Duration <= 0,
    };
}
