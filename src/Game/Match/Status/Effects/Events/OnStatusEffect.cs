using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <inheritdoc cref="OnStatusEffectData"/>
internal sealed class OnStatusEffect(OnStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnStatusAdded(StatusDataId statusId) => ApplyEffectIfMatch(data.ApplyOnAdded, statusId);

    public override void OnStatusRemoved(StatusDataId statusId) => ApplyEffectIfMatch(data.ApplyOnRemoved, statusId);

    private void ApplyEffectIfMatch(bool isHooked, StatusDataId statusId)
    {
        if (isHooked && statusId == data.HookStatusId)
        {
            GamePlayEngine.CoroutineRunner(ExecuteEffect());
        }
    }

    private IEnumerator ExecuteEffect()
    {
        if (data.EffectDelay > 0)
        {
            yield return new WaitForSeconds(data.EffectDelay);
        }

        switch (data.Effect)
        {
            case EOnStatusEffectEvent.ConsumeStack:
                Status.ConsumeStack();
                break;
            case EOnStatusEffectEvent.CastSpellOnSelf:
                yield return CastOn(OwnerEntityId, data.SpellId, OwnerEntityId);
                break;
            case EOnStatusEffectEvent.CastSpellOnOwnTile:
                yield return CastOnTileOf(OwnerEntityId, data.SpellId);
                break;
            case EOnStatusEffectEvent.ApplyStatusOnSelf:
                GiveStatus(data.StatusId, OwnerEntityId);
                break;
            case EOnStatusEffectEvent.RemoveStatus:
                Statuses.RemoveStatus(OwnerEntityId, data.StatusId);
                Statuses.RemoveStatus(Status.Id);
                break;
            case EOnStatusEffectEvent.PlayAnim:
                GamePlayEngine.Module<IAnimationModule>().PlayAnim(OwnerEntityId, data.AnimationId);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(data.Effect), data.Effect, null);
        }
    }
}
