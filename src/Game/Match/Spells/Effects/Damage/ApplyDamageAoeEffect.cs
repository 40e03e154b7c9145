/*
 * Works out one unit's hit in an area; the base class lands it.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyDamageAoeEffectData"/>
public sealed class ApplyDamageAoeEffect : DamageEffect<ApplyDamageAoeEffectData>
{
    protected override HitInfo? HitOf(ApplyDamageAoeEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        // Without a tile there is no distance to measure, so there is no hit.
        if (TileOf(target) is not { } tile)
        {
            return null;
        }

        // With a centre distance of 1, one step away takes the centre damage and two steps the
        // other.
        var damage = StepsBetween(tile, args.Target.TileTargeted) <= data.CenterDistance ? data.DamageAtCenter : data.Damage;
        return NewHit(args, target, SpellDamage.Multiplied(args.Caster, damage, data.BonusStatOf(args.Caster)));
    }
}
