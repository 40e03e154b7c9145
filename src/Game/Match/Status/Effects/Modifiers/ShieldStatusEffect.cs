/*
 * Takes up to DamageReduction off each received hit, records the absorbed part on the hit itself
 * and spends one stack for it.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ShieldStatusEffectData"/>
internal sealed class ShieldStatusEffect(ShieldStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnDamageReceived(HitInfo hit)
    {
        hit.ShieldDamage = Math.Min(hit.Damage, data.DamageReduction);
        hit.Damage -= hit.ShieldDamage;
        Status.ConsumeStack();
    }
}
