namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyDamageAoeEffectData"/>
public sealed class ApplyDamageAoeEffect : InstantSpellEffect<ApplyDamageAoeEffectData>
{
    protected override void Apply(ApplyDamageAoeEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        if (TileOf(target) is not { } tile)
        {
            return;
        }

        var damage = StepsBetween(tile, args.Target.TileTargeted) <= data.CenterDistance ? data.DamageAtCenter : data.Damage;
        SpellDamage.Hit(args, target, SpellDamage.Multiplied(args.Caster, damage, data.BonusStatOf(args.Caster)));
    }
}
