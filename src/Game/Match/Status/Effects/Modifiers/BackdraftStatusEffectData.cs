/*
 * Answers attacks on the owner: part of the damage goes back to the source, the owner may gain a
 * status, and the hit itself is scaled. OnDamageReceived takes these steps in order and leaves
 * alone hits that cannot be answered or do not come from an attack spell.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Throws part of each attack back, from whatever distance, and gives the owner a status for it.</summary>
public sealed class BackdraftStatusEffectData : BaseStatusEffectData
{
    /// <summary>
    /// Given on each answered attack; neither distance nor an earlier hit is checked.
    /// </summary>
    public StatusDataId StatusToApplyOnFirstMeleeHit { get; init; } = StatusDataId.Invalid;

    public int DamageDonePercentage { get; init; } = 100;

    public int DamageReflectPercentage { get; init; }

    public GridPatternId MeleePatternId { get; init; } = GridPatternId.Invalid;

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.DamageBack, DamageReflectPercentage, IsPercentage: true)];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new BackdraftStatusEffect(this, status);
}

internal sealed class BackdraftStatusEffect(BackdraftStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnDamageReceived(HitInfo hit)
    {
        if (!CanBeAnswered(hit) || !IsAttack(hit.SpellId))
        {
            return;
        }

        // Reflect gets the hit before its damage is scaled: with DamageDonePercentage at 50, a hit
        // of 40 is still 40 here and becomes 20 below.
        Reflect(hit, data.DamageReflectPercentage, hit.Source);
        if (data.StatusToApplyOnFirstMeleeHit.IsValid)
        {
            GiveStatus(data.StatusToApplyOnFirstMeleeHit, OwnerEntityId);
        }

        hit.Reflected = true;
        hit.Damage = Math.Max(0, Percentage.Of(data.DamageDonePercentage, hit.Damage));
    }

    /// <summary>
    /// ATTACK must be the whole category, not one flag among several; failing that, the type must
    /// be Attack.
    /// </summary>
    private static bool IsAttack(SpellId spellId) =>
        spellId.IsValid && Databases.Spells[spellId] is var spell
        && (spell.PowerCategory == EPowerCategory.ATTACK || spell.SpellType == ESpellType.Attack);
}
