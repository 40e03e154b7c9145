using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Gives a status to units that come onto the board.</summary>
public sealed class ApplyStatusOnUnitSpawnData : BaseStatusEffectData
{
    public TargetValidationBlock TargetValidation { get; init; } = new();

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;
}
