using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a beam from the aimed tile to the target.</summary>
public sealed class PlayVfxLinkEffectData : SpellEffectData<PlayVfxLinkEffect>
{
    /// <summary>On the aimed tile.</summary>
    public VfxId MainVfx { get; init; } = VfxId.Invalid;

    public VfxId LinkVfx { get; init; } = VfxId.Invalid;

    /// <summary>Where the beam ends.</summary>
    public VfxId SecondaryVfx { get; init; } = VfxId.Invalid;

    public float FirstLinkDelay { get; init; } = 1;

    public float LinkDuration { get; init; } = 1;

    public VfxArguments MainVfxArguments { get; init; } = new();

    public VfxArguments LinkVfxArguments { get; init; } = new();

    public VfxArguments SecondaryVfxArguments { get; init; } = new();
}
