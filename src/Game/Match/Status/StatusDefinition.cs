using System.Text.Json.Serialization;
using Fennow.Game.Match.Status.Effects;

namespace Fennow.Game.Match.Status;

/// <summary>A lasting condition of an entity: its settings and what it does.</summary>
public sealed class StatusDefinition
{
    public StatusData StatusData { get; init; } = new();

    /// <summary>In the order in which they begin.</summary>
    [JsonPropertyName("statusEffects")]
    public IReadOnlyList<BaseStatusEffectData> StatusEffectsData { get; init; } = [];
}
