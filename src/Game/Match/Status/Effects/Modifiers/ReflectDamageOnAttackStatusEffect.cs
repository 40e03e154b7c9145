/*
 * Turns a share of the owner's hit back on the owner. The inherited React does the checks and
 * calls Answer before it scales the hit.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ReflectDamageOnAttackStatusEffectData"/>
internal sealed class ReflectDamageOnAttackStatusEffect(ReflectDamageOnAttackStatusEffectData data, CompositeStatus status)
    : HitReactionStatusEffect(data, status)
{
    private readonly int percentage = data.PercentageOfDamageReflected;

    public override void OnDamageDone(HitInfo hit) => React(hit);

    protected override void Answer(HitInfo hit) => Reflect(hit, percentage, OwnerEntityId);
}
