using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ShieldStatusEffectData"/>
internal sealed class ShieldStatusEffect(ShieldStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnDamageReceived(HitInfo hit)
    {
        // A burn is no hit. What the owner's own blow throws back at it is.
        if (hit.Source == hit.Target && !hit.Reflected)
        {
            return;
        }

        hit.ShieldDamage = Math.Min(hit.Damage, data.DamageReduction);
        hit.Damage -= hit.ShieldDamage;
        Status.ConsumeStack();
    }
}
