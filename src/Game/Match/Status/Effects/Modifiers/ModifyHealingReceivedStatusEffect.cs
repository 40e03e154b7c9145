/*
 * Changes the healing the owner receives by a signed percentage, stopping at 0: with -50, a heal
 * of 40 becomes 20.
 */
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="ModifyHealingReceivedStatusEffectData"/>
internal sealed class ModifyHealingReceivedStatusEffect(ModifyHealingReceivedStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnHealReceived(HealInfo heal) => heal.Heal = Math.Max(0, heal.Heal + Percentage.Of(data.Percentage, heal.Heal));
}
