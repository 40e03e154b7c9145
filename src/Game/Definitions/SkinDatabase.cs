/*
 * Holds the skins as loaded, for SkinCache to index; each skin is its own entry, without a
 * wrapper.
 */
using System.Text.Json.Serialization;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every skin of the heroes.</summary>
public sealed class SkinDatabase : IDatabase<SkinId, SkinDatabaseEntry>
{
    /// <summary>
    /// Binds the list to its key in the asset, which differs from the property's name.
    /// </summary>
    [JsonPropertyName("entries")]
    public IReadOnlyList<SkinDatabaseEntry> Skins { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<SkinId, SkinDatabaseEntry>> IDatabase<SkinId, SkinDatabaseEntry>.Entries => Skins;
}
