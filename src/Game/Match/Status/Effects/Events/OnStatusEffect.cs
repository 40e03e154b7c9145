/*
 * Runs the configured reaction when one watched status is added or removed, as the two data flags
 * allow. Both handlers go through ApplyEffectIfMatch, which starts the inherited coroutine without
 * a target.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <inheritdoc cref="OnStatusEffectData"/>
internal sealed class OnStatusEffect(OnStatusEffectData data, CompositeStatus status) : BaseReactionEffect(status)
{
    public override void OnStatusAdded(StatusDataId statusId) => ApplyEffectIfMatch(data.ApplyOnAdded, statusId);

    public override void OnStatusRemoved(StatusDataId statusId) => ApplyEffectIfMatch(data.ApplyOnRemoved, statusId);

    /// <summary>Takes the named one along.</summary>
    protected override void RemoveStatus()
    {
        // StatusId is the status to remove, set apart from HookStatusId, the one watched.
        Statuses.RemoveStatus(OwnerEntityId, data.StatusId);
        base.RemoveStatus();
    }

    private void ApplyEffectIfMatch(bool isHooked, StatusDataId statusId)
    {
        if (isHooked && statusId == data.HookStatusId)
        {
            GamePlayEngine.CoroutineRunner(ExecuteEffect(data, EntityId.Invalid));
        }
    }
}
