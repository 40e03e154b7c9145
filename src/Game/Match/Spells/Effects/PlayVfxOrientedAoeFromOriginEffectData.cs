using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Shows a visual effect on each tile of an area in front of the caster.</summary>
public sealed class PlayVfxOrientedAoeFromOriginEffectData : BaseSpellEffectData
{
    public VfxId VfxId { get; init; } = VfxId.Invalid;

    /// <summary>Shown at night instead, when there is one.</summary>
    public VfxId NightVfxId { get; init; } = VfxId.Invalid;

    public EVfxWaitMode WaitMode { get; init; }

    public VfxArguments VfxArguments { get; init; } = new();
}
