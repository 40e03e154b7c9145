using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Pulls the target to the caster.</summary>
public sealed class PullToCasterEffectData : SpellEffectData<PullToCasterEffect>
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;
}
