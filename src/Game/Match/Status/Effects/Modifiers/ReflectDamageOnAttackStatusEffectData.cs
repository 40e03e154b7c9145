/*
 * Sets up and runs a status that makes the owner's hits hurt itself. OnDamageDone goes through the
 * inherited React, which calls Answer to reflect and then scales the hit to
 * PercentageOfDamageDone.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Turns part of the owner's hits against itself.</summary>
public sealed class ReflectDamageOnAttackStatusEffectData : HitReactionStatusEffectData
{
    public int PercentageOfDamageReflected { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.DamageBack, PercentageOfDamageReflected, IsPercentage: true)];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ReflectDamageOnAttackStatusEffect(this, status);
}

internal sealed class ReflectDamageOnAttackStatusEffect(ReflectDamageOnAttackStatusEffectData data, CompositeStatus status)
    : HitReactionStatusEffect(data, status)
{
    private readonly int percentage = data.PercentageOfDamageReflected;

    public override void OnDamageDone(HitInfo hit) => React(hit);

    /// <summary>
    /// OwnerEntityId as the last argument sends the damage to the attacker itself. Scaling follows,
    /// and PercentageOfDamageDone left at 0 leaves none of the hit.
    /// </summary>
    protected override void Answer(HitInfo hit) => Reflect(hit, percentage, OwnerEntityId);
}
