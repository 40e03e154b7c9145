/*
 * Changes the damage the owner takes by a signed percentage, stopping at 0: with -30, a hit of 50
 * becomes 35.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ModifyDamageReceivedStatusEffectData"/>
internal sealed class ModifyDamageReceivedStatusEffect(ModifyDamageReceivedStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnDamageReceived(HitInfo hit) => hit.Damage = Math.Max(0, hit.Damage + Percentage.Of(data.Percentage, hit.Damage));
}
