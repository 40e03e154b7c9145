using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Gives a status to the units that are on the board and to those that come.</summary>
public sealed class ApplyStatusOnUnitSpawnData : BaseStatusEffectData
{
    public TargetValidationBlock TargetValidation { get; init; } = new();

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ApplyStatusOnUnitSpawn(this, status);
}
