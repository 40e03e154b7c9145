/*
 * Sends a percentage of each received hit back at its source: the damage callback hands the hit to
 * the base class's React, and Answer supplies the percentage and the target.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ReflectDamageOnDefenseStatusEffectData"/>
internal sealed class ReflectDamageOnDefenseStatusEffect(ReflectDamageOnDefenseStatusEffectData data, CompositeStatus status)
    : HitReactionStatusEffect(data, status)
{
    private readonly int percentage = data.PercentageOfDamageReflected;

    public override void OnDamageReceived(HitInfo hit) => React(hit);

    protected override void Answer(HitInfo hit) => Reflect(hit, percentage, hit.Source);
}
