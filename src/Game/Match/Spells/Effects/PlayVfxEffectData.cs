using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Shows a visual effect at a unit.</summary>
public sealed class PlayVfxEffectData : BaseSpellEffectData
{
    public VfxId VfxId { get; init; } = VfxId.Invalid;

    /// <summary>Shown at night instead, when there is one.</summary>
    public VfxId NightVfxId { get; init; } = VfxId.Invalid;

    public EEffectTarget EffectTarget { get; init; }

    public EVfxWaitMode WaitMode { get; init; }

    /// <summary>Moves with the unit.</summary>
    public bool ParentToEntity { get; init; }

    public VfxArguments VfxArguments { get; init; } = new();
}
