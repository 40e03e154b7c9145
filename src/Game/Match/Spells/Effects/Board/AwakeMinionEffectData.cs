using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Lets a unit move and act again this turn.</summary>
public sealed class AwakeMinionEffectData : SpellEffectData<AwakeMinionEffect>, IEssentialEffect
{
    public EEffectTarget Target { get; init; }

    public TargetValidationBlock Validation { get; init; } = new();

    /// <summary>The spell is also cast for the rest that it does, where the unit needs no further turn.</summary>
    public bool IsExtra { get; init; }

    public EUserActionError GetRefusal(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets) =>
        !IsExtra && GamePlayEngine.Module<IGameActionModule>().CanDoAction(target.EntityId, EPlayerActionType.MoveAndCombat)
            && !GamePlayEngine.Module<IStatusModule>().HasStatus(target.EntityId, InGameHirelingsModule.Sleep)
            ? EUserActionError.TargetNotTired
            : EUserActionError.None;
}
