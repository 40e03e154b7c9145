/*
 * Drains life in two steps that share one number. The effect lands a hit of damage plus the
 * caster's bonus stat, then heals the other chosen entity by a percentage of what was done.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Damages a unit and heals another by a fraction of it. The caster's spell multiplier does not count.</summary>
public sealed class ApplyLifeDrainEffectData : DamageEffectData<ApplyLifeDrainEffect>
{
    public int HealPercentage { get; init; }

    public EEffectTarget DamageEffectTarget { get; init; }

    public EEffectTarget HealEffectTarget { get; init; }

    /// <summary>
    /// The healing is told as a percentage, since its amount is known only after the hit.
    /// </summary>
    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.Damage, Damage), new(ESpellInfoType.Healing, HealPercentage, IsPercentage: true)];
}

public sealed class ApplyLifeDrainEffect : DamageEffect<ApplyLifeDrainEffectData>
{
    protected override HitInfo HitOf(ApplyLifeDrainEffectData data, SpellEffectArgs args) =>
        NewHit(args, args.EntityOf(data.DamageEffectTarget), data.Damage + data.BonusStatOf(args.Caster));

    protected override void Apply(ApplyLifeDrainEffectData data, SpellEffectArgs args)
    {
        var damageDone = Land(args);
        // Counts the damage after statuses: if a hit of 10 lands as 8, a percentage of 50 heals 4.
        SpellDamage.Heal(args, args.EntityOf(data.HealEffectTarget), Percentage.Of(data.HealPercentage, damageDone));
    }
}
