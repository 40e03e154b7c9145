using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyLifeDrainEffectData"/>
public sealed class ApplyLifeDrainEffect : InstantSpellEffect<ApplyLifeDrainEffectData>
{
    protected override void Apply(ApplyLifeDrainEffectData data, SpellEffectArgs args)
    {
        var damageDone = SpellDamage.Hit(args, args.EntityOf(data.DamageEffectTarget), data.Damage + data.BonusStatOf(args.Caster));
        SpellDamage.Heal(args, args.EntityOf(data.HealEffectTarget), Percentage.Of(data.HealPercentage, damageDone));
    }
}
