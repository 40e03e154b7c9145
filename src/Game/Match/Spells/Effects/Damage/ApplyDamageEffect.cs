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

        // A burn is cast by its victim, whose stronger cards must not make it worse.
        var damage = target == args.Caster ? data.Damage + bonus : SpellDamage.Multiplied(args.Caster, data.Damage, bonus);
        SpellDamage.Hit(args, target, damage, data.DamageType);
    }
}
