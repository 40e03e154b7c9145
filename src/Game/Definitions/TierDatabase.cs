/*
 * Holds the list of tiers, filled from the JSON property "entries", and serves that same list
 * through the generic database interface.
 */
using System.Text.Json.Serialization;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>The tiers that players climb.</summary>
public sealed class TierDatabase : IDatabase<TierId, TierEntry>
{
    [JsonPropertyName("entries")]
    public IReadOnlyList<TierEntry> Tiers { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<TierId, TierEntry>> IDatabase<TierId, TierEntry>.Entries => Tiers;
}
