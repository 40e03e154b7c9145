/*
 * Holds the strength of a shield, shows it in the spell info and creates the effect that lowers
 * each hit in place.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Takes damage off each hit, for a stack.</summary>
public sealed class ShieldStatusEffectData : BaseStatusEffectData
{
    public int DamageReduction { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.ShieldPower, DamageReduction)];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ShieldStatusEffect(this, status);
}

internal sealed class ShieldStatusEffect(ShieldStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnDamageReceived(HitInfo hit)
    {
        // With a reduction of 4, a hit of 10 stores 4 and leaves 6; a hit of 3 stores 3 and leaves
        // 0, never less.
        hit.ShieldDamage = Math.Min(hit.Damage, data.DamageReduction);
        hit.Damage -= hit.ShieldDamage;
        Status.ConsumeStack();
    }
}
