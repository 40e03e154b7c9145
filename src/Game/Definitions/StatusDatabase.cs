/*
 * Holds the statuses as a list that pairs each identifier with a lazy definition, and offers that
 * same list through the generic database interface, so a definition is produced only when its
 * entry's value is first read.
 */
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every status.</summary>
public sealed class StatusDatabase : IDatabase<StatusDataId, StatusDefinition>
{
    public IReadOnlyList<StatusEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<StatusDataId, StatusDefinition>> IDatabase<StatusDataId, StatusDefinition>.Entries => Database;

    /// <summary>A status under its identifier, read when it is first needed.</summary>
    public sealed record StatusEntry(StatusDataId Id, Lazy<StatusDefinition> Definition) : IDatabaseEntry<StatusDataId, StatusDefinition>
    {
        StatusDefinition IDatabaseEntry<StatusDataId, StatusDefinition>.Value => Definition.Value;
    }
}
