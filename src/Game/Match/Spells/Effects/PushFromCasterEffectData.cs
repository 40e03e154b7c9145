using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Pushes the target away from the caster.</summary>
public sealed class PushFromCasterEffectData : BaseSpellEffectData
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;

    public int NumberOfTilesAway { get; init; }
}
