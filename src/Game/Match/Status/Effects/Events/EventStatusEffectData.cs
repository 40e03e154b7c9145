/*
 * Pairs the settings of an event-driven status with the effect that listens for the event.
 * CreateEffect hands the data to EventStatusEffect, whose handlers compare Hook and the entities
 * involved; on a match they pass the data and a target to the inherited ExecuteEffect, which reads
 * Reaction. Handlers with a return value give the coroutine to the caller, or null when there is
 * nothing to do.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Answers an event of the match.</summary>
public sealed class EventStatusEffectData : BaseReactionEffectData
{
    public EHookType Hook { get; init; } = EHookType.OnOwnerTurnStart;

    /// <summary>
    /// Left unset it is ConsumeStack, the value 0.
    /// </summary>
    public EEventStatusEffect Effect { get; init; }

    internal override EEventStatusEffect Reaction => Effect;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new EventStatusEffect(this, status);
}

internal sealed class EventStatusEffect(EventStatusEffectData data, CompositeStatus status) : BaseReactionEffect(status)
{
    public override IEnumerator? OnStartTurn(PlayerId player) =>
        ExecuteIf(data.Hook == EHookType.OnAnyTurnStart || (data.Hook == EHookType.OnOwnerTurnStart && Owner.OwnerId == player));

    public override void OnSwitchPhase(IClockState clockState)
    {
        if (data.Hook == EHookType.OnDayNightBegin || data.Hook == (clockState.IsDay ? EHookType.OnDayBegin : EHookType.OnNightBegin))
        {
            // This handler returns void, so the coroutine must go to the runner here; a bare call
            // to ExecuteEffect would run none of its body.
            GamePlayEngine.CoroutineRunner(ExecuteEffect(data, EntityId.Invalid));
        }
    }

    public override IEnumerator? OnEntityCastSpell(EntityId casterId, SpellId spellId)
    {
        var isWatched = (data.Hook == EHookType.OnUseBasicAttack && casterId == OwnerEntityId)
            || (data.Hook == EHookType.OnStatusCasterUseBasicAttack && casterId == Status.Source);
        return ExecuteIf(isWatched && Databases.Spells[spellId].SpellType == ESpellType.Attack);
    }

    public override IEnumerator? OnEntityMoved(EntityId moverId) => ExecuteIf(data.Hook == EHookType.OnStatusCasterMove && moverId == Status.Source);

    public override IEnumerator? OnEntityDeath(EntityId deadId) => ExecuteIf(data.Hook == EHookType.OnStatusCasterDeath && deadId == Status.Source);

    public override IEnumerator? OnEnterGuardZone(EntityId guardZoneOwner, EntityId entityEntering)
    {
        // Other hooks leave before the log line. Under these two it is written for each entry,
        // even one that does not concern the owner.
        if (data.Hook is not (EHookType.OnEnemyEnterGuardZone or EHookType.OnOwnerEnterGuardZone))
        {
            return null;
        }

        GameEngine.Platform.Log.Info($"<color=green>EventStatusEffect.OnEnterGuardZoneEvent()</color> {data.Hook} {data.Effect}\n"
            + $"{OwnerEntityId.Def()} is notified {entityEntering.Def()} entering zone {guardZoneOwner.Def()}\n");
        // If unit 7 enters the zone of unit 3, an owner 3 hooked to OnEnemyEnterGuardZone targets
        // 7, and an owner 7 hooked to OnOwnerEnterGuardZone targets 3.
        var (watched, target) = data.Hook == EHookType.OnEnemyEnterGuardZone ? (guardZoneOwner, entityEntering) : (entityEntering, guardZoneOwner);
        return watched == OwnerEntityId ? ExecuteEffect(data, target) : null;
    }

    private IEnumerator? ExecuteIf(bool isHooked) => isHooked ? ExecuteEffect(data, EntityId.Invalid) : null;
}
