/*
 * Holds the settings of one hit: the base amount and how to read it, whom it strikes, which
 * targets qualify and an optional bonus.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Damages a unit.</summary>
public sealed class ApplyDamageEffectData : BaseSpellEffectData
{
    public int Damage { get; init; }

    public EEffectNumberType DamageType { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    public TargetValidationBlock TargetValidation { get; init; } = new();

    /// <summary>Adds a stat of the caster, times <see cref="BonusDmgMultiplier"/>.</summary>
    public bool UseStatBonusDamage { get; init; }

    public EStat BonusDmgStat { get; init; }

    /// <summary>
    /// The default of 1 adds the stat as it is; 0.5 would add half.
    /// </summary>
    public float BonusDmgMultiplier { get; init; } = 1;
}
