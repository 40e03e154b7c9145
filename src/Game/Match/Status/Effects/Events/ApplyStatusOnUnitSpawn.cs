/*
 * Gives a status to the matching entities already there when it is applied, then to matching ones
 * as they spawn, until OnRemove stops the listening.
 */
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <inheritdoc cref="ApplyStatusOnUnitSpawnData"/>
internal sealed class ApplyStatusOnUnitSpawn(ApplyStatusOnUnitSpawnData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnApply()
    {
        // Listening starts before the loop, so an entity that spawns while statuses are being
        // given is heard too.
        Entities.SpawnListener.ListenSpawn(OnEntitySpawn);
        foreach (var entity in Entities.GetEntities(Owner.OwnerId, data.TargetValidation))
        {
            GiveStatus(data.StatusId, entity.Id);
        }
    }

    public override void OnRemove() => Entities.SpawnListener.UnlistenSpawn(OnEntitySpawn);

    private void OnEntitySpawn(EntityInfo info)
    {
        // Sides are seen from the status owner; once that entity is gone, the newcomer is tested
        // as neutral.
        if (data.TargetValidation.IsValid(OwnerEntityId, info.id))
        {
            GiveStatus(data.StatusId, info.id);
        }
    }
}
