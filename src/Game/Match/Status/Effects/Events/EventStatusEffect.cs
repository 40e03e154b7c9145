/*
 * Runs one configured effect when the hooked match event comes. Each event handler checks the
 * hook, and where it matters the entity or player concerned, then starts or returns ExecuteEffect.
 * Handlers that return an enumerator hand the coroutine to the caller, or null when the event is
 * not theirs; OnSwitchPhase returns nothing and so starts the coroutine itself. Apart from guard
 * zones, the target is EntityId.Invalid.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <inheritdoc cref="EventStatusEffectData"/>
internal sealed class EventStatusEffect(EventStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// Looks only at the spell's power category; the hook and the effect play no part. The IsValid
    /// test comes first so that an unset spell is not looked up.
    /// </summary>
    public override bool HealsOnStartTurn => data.SpellId.IsValid && Databases.Spells[data.SpellId].PowerCategory.HasFlag(EPowerCategory.HEAL);

    public override IEnumerator? OnStartTurn(PlayerId player) =>
        ExecuteIf(data.Hook == EHookType.OnAnyTurnStart || (data.Hook == EHookType.OnOwnerTurnStart && Owner.OwnerId == player));

    public override void OnSwitchPhase(IClockState clockState)
    {
        // OnDayNightBegin matches both phases. Otherwise the hook must equal the phase that now
        // holds: at nightfall it is compared with OnNightBegin, so a status hooked to OnDayBegin
        // does not run.
        if (data.Hook == EHookType.OnDayNightBegin || data.Hook == (clockState.IsDay ? EHookType.OnDayBegin : EHookType.OnNightBegin))
        {
            GamePlayEngine.CoroutineRunner(ExecuteEffect(EntityId.Invalid));
        }
    }

    public override IEnumerator? OnEntityCastSpell(EntityId casterId, SpellId spellId)
    {
        // OwnerEntityId bears the status, while Status.Source is the entity recorded as its
        // source; each of the two hooks watches one of them.
        var isWatched = (data.Hook == EHookType.OnUseBasicAttack && casterId == OwnerEntityId)
            || (data.Hook == EHookType.OnStatusCasterUseBasicAttack && casterId == Status.Source);
        // The spell is looked up only for a watched caster, and only spells of type Attack count.
        return ExecuteIf(isWatched && Databases.Spells[spellId].SpellType == ESpellType.Attack);
    }

    public override IEnumerator? OnEntityMoved(EntityId moverId) => ExecuteIf(data.Hook == EHookType.OnStatusCasterMove && moverId == Status.Source);

    public override IEnumerator? OnEntityDeath(EntityId deadId) => ExecuteIf(data.Hook == EHookType.OnStatusCasterDeath && deadId == Status.Source);

    /// <summary>
    /// The target is the other party: the one entering when the owner holds the zone, the zone's
    /// holder when the owner enters.
    /// </summary>
    public override IEnumerator? OnEnterGuardZone(EntityId guardZoneOwner, EntityId entityEntering) => data.Hook switch
    {
        EHookType.OnEnemyEnterGuardZone when guardZoneOwner == OwnerEntityId => ExecuteEffect(entityEntering),
        EHookType.OnOwnerEnterGuardZone when entityEntering == OwnerEntityId => ExecuteEffect(guardZoneOwner),
        _ => null,
    };

    private IEnumerator? ExecuteIf(bool isHooked) => isHooked ? ExecuteEffect(EntityId.Invalid) : null;

    /// <param name="target">Only a guard zone gives one; without it, what needs a target does nothing.</param>
    private IEnumerator ExecuteEffect(EntityId target)
    {
        if (data.EffectDelay > 0)
        {
            yield return new WaitForSeconds(data.EffectDelay);
        }

        switch (data.Effect)
        {
            case EEventStatusEffect.ConsumeStack:
                Status.ConsumeStack();
                break;
            case EEventStatusEffect.CastSpellOnSelf:
                yield return CastOn(OwnerEntityId, data.SpellId, OwnerEntityId);
                break;
            case EEventStatusEffect.CastSpellOnTarget:
                yield return CastOn(target, data.SpellId, OwnerEntityId);
                break;
            case EEventStatusEffect.CastSpellOnOwnTile:
                yield return CastOnTileOf(OwnerEntityId, data.SpellId);
                break;
            case EEventStatusEffect.ApplyStatusOnSelf:
                GiveStatus(data.StatusId, OwnerEntityId);
                break;
            case EEventStatusEffect.ApplyStatusOnTarget:
                GiveStatus(data.StatusId, target);
                break;
            case EEventStatusEffect.RemoveStatus:
                Statuses.RemoveStatus(Status.Id);
                break;
            case EEventStatusEffect.PlayAnim:
                GamePlayEngine.Module<IAnimationModule>().PlayAnim(OwnerEntityId, data.AnimationId);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(data.Effect), data.Effect, null);
        }
    }
}
