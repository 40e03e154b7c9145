using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Pushes the target away from the caster.</summary>
public sealed class PushFromCasterEffectData : SpellEffectData<PushFromCasterEffect>
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;

    public int NumberOfTilesAway { get; init; }
}
