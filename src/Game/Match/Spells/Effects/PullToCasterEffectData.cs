using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Pulls the target to the caster.</summary>
public sealed class PullToCasterEffectData : BaseSpellEffectData
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;
}
