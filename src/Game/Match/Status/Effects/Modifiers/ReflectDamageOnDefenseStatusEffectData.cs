/*
 * Holds the share of a received hit that goes back to its source, shows it as a percentage in the
 * spell info, and creates the runtime effect that reflects it through the hit reaction base class.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Throws part of each hit back at the attacker.</summary>
public sealed class ReflectDamageOnDefenseStatusEffectData : HitReactionStatusEffectData
{
    public int PercentageOfDamageReflected { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.DamageBack, PercentageOfDamageReflected, IsPercentage: true)];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ReflectDamageOnDefenseStatusEffect(this, status);
}

internal sealed class ReflectDamageOnDefenseStatusEffect(ReflectDamageOnDefenseStatusEffectData data, CompositeStatus status)
    : HitReactionStatusEffect(data, status)
{
    /// <summary>
    /// Read once at creation; the setting is init-only, so the copy can't fall out of step.
    /// </summary>
    private readonly int percentage = data.PercentageOfDamageReflected;

    public override void OnDamageReceived(HitInfo hit) => React(hit);

    protected override void Answer(HitInfo hit) => Reflect(hit, percentage, hit.Source);
}
