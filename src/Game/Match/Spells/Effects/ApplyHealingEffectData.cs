/*
 * Holds the settings of one heal: the amount, whether that is points or percent, the receiver and
 * which receivers qualify.
 */
using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Heals a unit.</summary>
public sealed class ApplyHealingEffectData : BaseSpellEffectData
{
    public int HealAmount { get; init; }

    public EEffectNumberType HealType { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    public TargetValidationBlock TargetValidation { get; init; } = new();
}
