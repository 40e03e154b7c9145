using System.Text.Json.Serialization;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Keeps a status on every entity that passes the test.</summary>
public sealed class ApplyStatusAbilityEffectData : BaseAbilityEffectData
{
    public StatusDataId Status { get; init; } = StatusDataId.Invalid;

    [JsonPropertyName("targetValidation")]
    public TargetValidationBlock Validation { get; init; } = new();

    public override BaseAbilityEffect GetHandler() => new ApplyStatusAbilityEffect(this);

    public override string ToString() => $"{Status}";
}
