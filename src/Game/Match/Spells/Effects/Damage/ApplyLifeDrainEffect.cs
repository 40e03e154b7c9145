/*
 * Deals a hit and then heals from the damage that really landed.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="ApplyLifeDrainEffectData"/>
public sealed class ApplyLifeDrainEffect : DamageEffect<ApplyLifeDrainEffectData>
{
    /// <summary>
    /// Unlike the base method it never returns null, so there is a hit on each run.
    /// </summary>
    protected override HitInfo HitOf(ApplyLifeDrainEffectData data, SpellEffectArgs args) =>
        NewHit(args, args.EntityOf(data.DamageEffectTarget), data.Damage + data.BonusStatOf(args.Caster));

    protected override void Apply(ApplyLifeDrainEffectData data, SpellEffectArgs args)
    {
        // Must come first, as the healing is a share of its result.
        var damageDone = Land(args);
        SpellDamage.Heal(args, args.EntityOf(data.HealEffectTarget), Percentage.Of(data.HealPercentage, damageDone));
    }
}
