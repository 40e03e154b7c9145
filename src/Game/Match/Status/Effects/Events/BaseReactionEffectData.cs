/*
 * Holds the shared reaction of statuses that answer an event: the data names a reaction with its
 * spell, status, animation and delay, and ExecuteEffect carries it out. A derived data class
 * supplies Reaction, and a derived effect decides when to run the coroutine and with which target.
 * Because ExecuteEffect is an iterator, calling it does nothing until the result is enumerated.
 * RemoveStatus is virtual, so a derived effect can widen what removal means.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>What a status does when its moment comes. Each kind waits for moments of its own.</summary>
public abstract class BaseReactionEffectData : BaseStatusEffectData
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public AnimId AnimationId { get; init; } = AnimId.Invalid;

    /// <summary>In seconds.</summary>
    public float EffectDelay { get; init; }

    internal abstract EEventStatusEffect Reaction { get; }

    /// <summary>
    /// Describes only what the reaction will use: SpellId for casts, StatusId for given statuses.
    /// Consuming a stack, removing the status and playing an animation yield an empty list.
    /// </summary>
    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => Reaction switch
    {
        EEventStatusEffect.CastSpellOnSelf or EEventStatusEffect.CastSpellOnTarget or EEventStatusEffect.CastSpellOnOwnTile =>
            infos.GetSpellInfos(SpellId),
        EEventStatusEffect.ApplyStatusOnSelf or EEventStatusEffect.ApplyStatusOnTarget => infos.GetStatusInfos(StatusId),
        _ => [],
    };
}

internal abstract class BaseReactionEffect(CompositeStatus status) : BaseStatusEffect(status)
{
    /// <param name="target">Only a guard zone gives one; without it, what needs a target does nothing.</param>
    protected IEnumerator ExecuteEffect(BaseReactionEffectData data, EntityId target)
    {
        // With 0 or less there is no wait and the reaction comes on the first step of the
        // coroutine; with 1.5 it waits 1.5 seconds first.
        if (data.EffectDelay > 0)
        {
            yield return new WaitForSeconds(data.EffectDelay);
        }

        switch (data.Reaction)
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
                ApplyStatus(data.StatusId, OwnerEntityId);
                break;
            case EEventStatusEffect.ApplyStatusOnTarget:
                ApplyStatus(data.StatusId, target);
                break;
            case EEventStatusEffect.RemoveStatus:
                RemoveStatus();
                break;
            case EEventStatusEffect.PlayAnim:
                GamePlayEngine.Module<IAnimationModule>().PlayAnim(OwnerEntityId, data.AnimationId);
                break;
            default:
                // A value outside the enum throws only when the coroutine gets here, after any
                // delay, not when ExecuteEffect is called.
                throw new ArgumentOutOfRangeException(nameof(data.Reaction), data.Reaction, null);
        }
    }

    protected virtual void RemoveStatus() => Statuses.RemoveStatus(Status.Id);

    private void ApplyStatus(StatusDataId statusId, EntityId target)
    {
        GameEngine.Platform.Log.Info($"{GetType().Name}.ApplyStatus()\nsource {OwnerEntityId}, status {statusId}, target {target}\n");
        GiveStatus(statusId, target);
    }
}
