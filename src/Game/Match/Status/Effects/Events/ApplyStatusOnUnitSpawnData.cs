/*
 * Gives one status to units that pass a target filter: OnApply covers those already on the board,
 * and a spawn listener covers later ones until OnRemove takes it off. Statuses already given are
 * not taken back here.
 */
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Gives a status to the units that are on the board and to those that come.</summary>
public sealed class ApplyStatusOnUnitSpawnData : BaseStatusEffectData
{
    public TargetValidationBlock TargetValidation { get; init; } = new();

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ApplyStatusOnUnitSpawn(this, status);
}

internal sealed class ApplyStatusOnUnitSpawn(ApplyStatusOnUnitSpawnData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnApply()
    {
        Entities.SpawnListener.ListenSpawn(OnEntitySpawn);
        foreach (var entity in Entities.GetEntities(Owner.OwnerId, data.TargetValidation))
        {
            GiveStatus(data.StatusId, entity.Id);
        }
    }

    /// <summary>
    /// Passes the same method of the same instance as OnApply did, which makes the two delegates
    /// equal.
    /// </summary>
    public override void OnRemove() => Entities.SpawnListener.UnlistenSpawn(OnEntitySpawn);

    private void OnEntitySpawn(EntityInfo info)
    {
        if (data.TargetValidation.IsValid(OwnerEntityId, info.id))
        {
            GiveStatus(data.StatusId, info.id);
        }
    }
}
