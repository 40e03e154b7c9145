/*
 * Describes and works out a single hit. The data holds amount, kind, target and validation; the
 * effect builds the hit from them, and the base class uses that same hit both to foretell the
 * damage and to deal it.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Damages a unit.</summary>
public sealed class ApplyDamageEffectData : DamageEffectData<ApplyDamageEffect>
{
    public EEffectNumberType DamageType { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    public TargetValidationBlock TargetValidation { get; init; } = new();

    /// <summary>The factor on the caster's bonus stat.</summary>
    public float BonusDmgMultiplier { get; init; } = 1;

    /// <summary>
    /// Tells the base damage only, without bonus stat or multiplier.
    /// </summary>
    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.Damage, Damage, DamageType == EEffectNumberType.Percentage)];
}

public sealed class ApplyDamageEffect : DamageEffect<ApplyDamageEffectData>
{
    protected override HitInfo? HitOf(ApplyDamageEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        if (!data.TargetValidation.IsValid(args.Caster, target))
        {
            // Null means no hit: the base class then deals nothing and reports 0 damage.
            return null;
        }

        // Floor goes down for negative stats too: 0.5 times -3 gives -2, where the cast alone
        // would give -1.
        var bonus = (int)MathF.Floor(data.BonusDmgMultiplier * data.BonusStatOf(args.Caster));
        return NewHit(args, target, SpellDamage.Multiplied(args.Caster, data.Damage, bonus), data.DamageType);
    }
}
