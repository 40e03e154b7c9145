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

    /// <summary>What the unit may do once more.</summary>
    public EPlayerActionType Actions { get; init; } = EPlayerActionType.All;

    /// <summary>The spell is also cast for the rest that it does, where the unit needs no further turn.</summary>
    public bool IsExtra { get; init; }

    public EUserActionError GetRefusal(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets)
    {
        if (IsExtra || !Validation.IsValid(casterId, target.EntityId))
        {
            return EUserActionError.None;
        }

        // Sleep is what this ends; a stun stays.
        var statuses = GamePlayEngine.Module<IStatusModule>().GetStatuses(target.EntityId);
        return statuses.Any(static status => status.Data.Id != InGameHirelingsModule.Sleep
                && status.HasRestriction(EStatusRestriction.NoMove) && status.HasRestriction(EStatusRestriction.NoAttack))
                ? EUserActionError.TargetHeld
            : GamePlayEngine.Module<IGameActionModule>().CanDoAction(target.EntityId, Actions & EPlayerActionType.MoveAndCombat)
                && statuses.All(static status => status.Data.Id != InGameHirelingsModule.Sleep)
                ? EUserActionError.TargetNotTired
            : EUserActionError.None;
    }
}
