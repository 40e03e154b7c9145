/*
 * Holds a signed percentage and the effect that applies it to hits on the owner, writing the new
 * damage into the same HitInfo.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Changes the damage that the owner takes.</summary>
public sealed class ModifyDamageReceivedStatusEffectData : BaseStatusEffectData
{
    /// <summary>Below 0 for less damage.</summary>
    public int Percentage { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.DamageReceivedModified, Percentage, IsPercentage: true) { IsChange = true }];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ModifyDamageReceivedStatusEffect(this, status);
}

internal sealed class ModifyDamageReceivedStatusEffect(ModifyDamageReceivedStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// Adds the share to the damage: 20 turns 50 into 60. At -150 the sum would be -25, so Max
    /// makes it 0.
    /// </summary>
    public override void OnDamageReceived(HitInfo hit) => hit.Damage = Math.Max(0, hit.Damage + Percentage.Of(data.Percentage, hit.Damage));
}
