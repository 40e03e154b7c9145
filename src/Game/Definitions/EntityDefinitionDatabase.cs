/*
 * Holds the pieces as loaded; DatabasesModule puts them into a DatabaseCaching, which reads them
 * through Entries.
 */
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every piece that can stand on a board.</summary>
public sealed class EntityDefinitionDatabase : IDatabase<EntityDefinitionId, EntityDefinition>
{
    public IReadOnlyList<EntityDefinitionEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<EntityDefinitionId, EntityDefinition>> IDatabase<EntityDefinitionId, EntityDefinition>.Entries => Database;

    /// <summary>A piece under its identifier.</summary>
    public sealed record EntityDefinitionEntry(EntityDefinitionId Id, EntityDefinition Definition) : IDatabaseEntry<EntityDefinitionId, EntityDefinition>
    {
        /// <summary>
        /// Hands the cache the bare definition, so that a lookup by identifier gives an
        /// EntityDefinition and not the entry around it.
        /// </summary>
        EntityDefinition IDatabaseEntry<EntityDefinitionId, EntityDefinition>.Value => Definition;
    }
}
