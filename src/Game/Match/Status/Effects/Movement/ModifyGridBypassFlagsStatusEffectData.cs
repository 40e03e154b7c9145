/*
 * Holds the grid flags that the owner may bypass and the clock condition for them, and creates the
 * effect that registers them with the grid.
 */
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Lets the owner pass tiles that would stop it.</summary>
public sealed class ModifyGridBypassFlagsStatusEffectData : BaseStatusEffectData
{
    public EClockCycle CycleCondition { get; init; }

    public EGridFlag Flags { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ModifyGridBypassFlagsStatusEffect(this, status);
}

internal sealed class ModifyGridBypassFlagsStatusEffect(ModifyGridBypassFlagsStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// The method itself is passed, not its result, so the clock is checked when the provider is
    /// called.
    /// </summary>
    public override void OnApply() => Grid.FlagBypass.AddGridBypassFlag(OwnerEntityId, GetGridFlag);

    /// <summary>
    /// Must name the same entity and method as the registration.
    /// </summary>
    public override void OnRemove() => Grid.FlagBypass.RemoveGridBypassFlag(OwnerEntityId, GetGridFlag);

    private EGridFlag GetGridFlag() => data.CycleCondition.IsNow() ? data.Flags : EGridFlag.Empty;
}
