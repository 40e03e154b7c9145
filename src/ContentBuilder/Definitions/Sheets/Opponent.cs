using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>A computer player. Cards stand by their names.</summary>
internal sealed class Opponent
{
    public required EntityDefinitionId Hero { get; init; }

    /// <summary>An active one and a passive one.</summary>
    public IReadOnlyList<AbilityId> Abilities { get; init; } = [];

    public IReadOnlyList<string> Deck { get; init; } = [];

    public IReadOnlyList<string> Hirelings { get; init; } = [];

    /// <summary>From which it is met in ranked matches. Without one, it is met only in the campaign.</summary>
    public int? Tier { get; init; }
}
