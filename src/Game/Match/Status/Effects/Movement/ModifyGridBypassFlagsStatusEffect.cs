/*
 * Registers a flag provider for the owner on apply and takes it off on removal; the provider gives
 * the configured flags while the clock condition holds, and the empty flag otherwise.
 */
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <inheritdoc cref="ModifyGridBypassFlagsStatusEffectData"/>
internal sealed class ModifyGridBypassFlagsStatusEffect(ModifyGridBypassFlagsStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnApply() => Grid.FlagBypass.AddGridBypassFlag(OwnerEntityId, GetGridFlag);

    public override void OnRemove() => Grid.FlagBypass.RemoveGridBypassFlag(OwnerEntityId, GetGridFlag);

    private EGridFlag GetGridFlag() => data.CycleCondition.IsNow() ? data.Flags : EGridFlag.Empty;
}
