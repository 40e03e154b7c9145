/*
 * Lets a hit by the owner heal its target and deal only a set share of its damage. OnDamageDone
 * passes the hit to the inherited React, which tests stack, cycle and hit, calls Answer, then
 * scales hit.Damage and may consume a stack.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Turns part of the owner's hits into healing for the target.</summary>
public sealed class ApplyHealingOnAttackStatusEffectData : HitReactionStatusEffectData
{
    /// <summary>This fraction of the damage is not healed as points: it is the percentage of the target's full health.</summary>
    public int PercentageOfDamageHealedOnTarget { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
    [
        new(ESpellInfoType.Damage, PercentageOfDamageDone, IsPercentage: true),
        new(ESpellInfoType.Healing, PercentageOfDamageHealedOnTarget, IsPercentage: true),
    ];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ApplyHealingOnAttackStatusEffect(this, status);
}

internal sealed class ApplyHealingOnAttackStatusEffect(ApplyHealingOnAttackStatusEffectData data, CompositeStatus status)
    : HitReactionStatusEffect(data, status)
{
    private readonly int percentage = data.PercentageOfDamageHealedOnTarget;

    public override void OnDamageDone(HitInfo hit) => React(hit);

    /// <summary>
    /// The heal is a percentage of the hit's damage, not of the target's health. With 50 for
    /// healing and 25 for damage, a hit of 40 heals 20 and then deals 10.
    /// </summary>
    protected override void Answer(HitInfo hit)
    {
        // A hit that carries a forecast heals nothing. Only the heal is skipped; React still
        // scales the hit.
        if (hit.Forecast is null)
        {
            Entities.EntitySystem<ReceiveHealingEntitySystem>().ReceiveHealing(new HealInfo
            {
                Source = OwnerEntityId,
                Target = hit.Target,
                Heal = Percentage.Of(percentage, hit.Damage),
                HealType = EEffectNumberType.Percentage,
                SpellId = hit.SpellId,
            });
        }
    }
}
