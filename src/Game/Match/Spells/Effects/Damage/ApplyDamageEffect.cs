/*
 * Works out a hit on one valid target, with a scaled stat bonus; the base class lands it.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyDamageEffectData"/>
public sealed class ApplyDamageEffect : DamageEffect<ApplyDamageEffectData>
{
    protected override HitInfo? HitOf(ApplyDamageEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        if (!data.TargetValidation.IsValid(args.Caster, target))
        {
            return null;
        }

        // Rounds down before the spell multiplier: a factor of 1.5 on a stat of 3 gives 4.
        var bonus = (int)MathF.Floor(data.BonusDmgMultiplier * data.BonusStatOf(args.Caster));
        return NewHit(args, target, SpellDamage.Multiplied(args.Caster, data.Damage, bonus), data.DamageType);
    }
}
