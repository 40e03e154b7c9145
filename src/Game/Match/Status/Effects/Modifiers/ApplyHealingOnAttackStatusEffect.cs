/*
 * Heals the target of the owner's hit by a share of the damage. The inherited React checks the
 * conditions and calls Answer, then scales the hit.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ApplyHealingOnAttackStatusEffectData"/>
internal sealed class ApplyHealingOnAttackStatusEffect(ApplyHealingOnAttackStatusEffectData data, CompositeStatus status)
    : HitReactionStatusEffect(data, status)
{
    private readonly int percentage = data.PercentageOfDamageHealedOnTarget;

    public override void OnDamageDone(HitInfo hit) => React(hit);

    /// <summary>
    /// Sees the damage before React scales it: 50 percent of a hit of 40 heals 20.
    /// </summary>
    protected override void Answer(HitInfo hit) =>
        Entities.EntitySystem<ReceiveHealingEntitySystem>().ReceiveHealing(new HealInfo
        {
            Source = OwnerEntityId,
            Target = hit.Target,
            Heal = Percentage.Of(percentage, hit.Damage),
            HealType = EEffectNumberType.Percentage,
            SpellId = hit.SpellId,
        });
}
