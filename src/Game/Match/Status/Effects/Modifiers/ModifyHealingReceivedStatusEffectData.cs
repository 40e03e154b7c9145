/*
 * Holds a signed percentage and the effect that applies it to each heal the owner receives,
 * writing the result back into the HealInfo.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Changes the healing that the owner gets.</summary>
public sealed class ModifyHealingReceivedStatusEffectData : BaseStatusEffectData
{
    /// <summary>
    /// Below 0 for less healing; 0 leaves it as it is.
    /// </summary>
    public int Percentage { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.HealingReceivedModified, Percentage, IsPercentage: true) { IsChange = true }];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ModifyHealingReceivedStatusEffect(this, status);
}

internal sealed class ModifyHealingReceivedStatusEffect(ModifyHealingReceivedStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// At -100 or lower nothing is left, as Max keeps the heal from turning negative.
    /// </summary>
    public override void OnHealReceived(HealInfo heal) => heal.Heal = Math.Max(0, heal.Heal + Percentage.Of(data.Percentage, heal.Heal));
}
