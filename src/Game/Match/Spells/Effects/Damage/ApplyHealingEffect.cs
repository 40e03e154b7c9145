/*
 * Heals the chosen entity by a fixed amount or a percentage, provided it passes the data's
 * validation.
 */
namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyHealingEffectData"/>
public sealed class ApplyHealingEffect : InstantSpellEffect<ApplyHealingEffectData>
{
    protected override void Apply(ApplyHealingEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        // An invalid target is passed over silently, and the rest of the spell is not affected
        // here.
        if (data.TargetValidation.IsValid(args.Caster, target))
        {
            SpellDamage.Heal(args, target, data.HealAmount, data.HealType);
        }
    }
}
