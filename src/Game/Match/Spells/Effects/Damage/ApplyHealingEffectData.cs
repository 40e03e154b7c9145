using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Heals a unit.</summary>
public sealed class ApplyHealingEffectData : SpellEffectData<ApplyHealingEffect>
{
    public int HealAmount { get; init; }

    public EEffectNumberType HealType { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    public TargetValidationBlock TargetValidation { get; init; } = new();

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.Healing, HealAmount, HealType == EEffectNumberType.Percentage)];
}
