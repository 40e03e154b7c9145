using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Throws part of each attack back, from whatever distance, and gives the owner a status for it.</summary>
public sealed class BackdraftStatusEffectData : BaseStatusEffectData
{
    public StatusDataId StatusToApplyOnFirstMeleeHit { get; init; } = StatusDataId.Invalid;

    public int DamageDonePercentage { get; init; } = 100;

    public int DamageReflectPercentage { get; init; }

    public GridPatternId MeleePatternId { get; init; } = GridPatternId.Invalid;

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.DamageBack, DamageReflectPercentage, IsPercentage: true)];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new BackdraftStatusEffect(this, status);
}
