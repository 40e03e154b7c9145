namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyDamageEffectData"/>
public sealed class ApplyDamageEffect : InstantSpellEffect<ApplyDamageEffectData>
{
    protected override void Apply(ApplyDamageEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        if (!data.TargetValidation.IsValid(args.Caster, target))
        {
            return;
        }

        var bonus = (int)MathF.Floor(data.BonusDmgMultiplier * data.BonusStatOf(args.Caster));
        SpellDamage.Hit(args, target, SpellDamage.Multiplied(args.Caster, data.Damage, bonus), data.DamageType);
    }
}
