using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status;

/// <summary>
/// Keeps the statuses of the pieces and lets them react to what happens. Whoever causes an event tells it here; where
/// that gives a task, the statuses answer one after the other, the youngest first, and the caller may wait for them.
/// </summary>
public interface IStatusModule : IBaseGameplayModule
{
    /// <summary>Tells the status and its owner. A further stack is no new status.</summary>
    UEventHandler<StatusDataId, EntityId> OnStatusAddedEvent { get; }

    /// <summary>Tells the status and its owner; not raised at the end of a match.</summary>
    UEventHandler<StatusDataId, EntityId> OnStatusRemovedEvent { get; }

    /// <summary>
    /// Adds the status, or a stack to the one that is there, unless a stronger one of its group keeps it away. The
    /// target's record must be stored by then, and the dead get none. Fails for an unknown definition.
    /// </summary>
    void AddStatus(StatusInfoToAdd request);

    void RemoveStatus(StatusId id);

    /// <summary>The oldest of this definition alone, if there is one.</summary>
    void RemoveStatus(EntityId owner, StatusDataId statusId);

    void RemoveAllStatusForOwner(EntityId owner);

    /// <summary>The oldest first. The list that is given does not change afterwards.</summary>
    IReadOnlyList<CompositeStatus> GetStatuses(EntityId owner);

    bool HasStatus(EntityId owner, StatusDataId statusId);

    /// <summary>Whether the status would be kept away by one of its group that is as strong: nobody is stunned, frozen or silenced twice in a row.</summary>
    bool IsSteadyAgainst(EntityId owner, StatusDataId statusId);

    bool HasRestriction(EntityId owner, EStatusRestriction restriction);

    /// <summary>Changes the price in place. Asking uses nothing up; <see cref="EntityCastSpell"/> does, so pay before it.</summary>
    void ApplySpellCostModifier(SpellCostInfo cost);

    /// <summary>Lets the attacker's statuses change the hit in place, then the target's; each the oldest first.</summary>
    void DamageReceived(HitInfo hit);

    /// <summary>Lets the target's statuses change the healing in place.</summary>
    void HealReceived(HealInfo heal);

    /// <summary>The statuses answer; then those whose time is up go.</summary>
    FrameTask StartTurn(PlayerId player, int turnNumber);

    /// <summary>Dusk or dawn: all statuses answer at once, and nobody waits for them.</summary>
    void BeginHalf(IClockState clock);

    /// <summary>A cast is about to begin.</summary>
    FrameTask EntityCastSpell(EntityId casterId, SpellId spellId);

    /// <summary>A piece is about to be moved, shoved or teleported.</summary>
    FrameTask EntityMoved(EntityId moverId);

    FrameTask OnTileEnter(EntityId entityId, int tile);

    FrameTask OnGuardZoneEntered(EntityId guardZoneOwner, EntityId entityEntering);

    /// <summary>The unit is dead and begins to fall: what its statuses show on it goes at once.</summary>
    void EntityFalls(EntityId deadId);

    /// <summary>The unit is dead and still on its tile.</summary>
    FrameTask OnEntityDeath(EntityId deadId);
}
