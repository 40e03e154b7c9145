using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>The numbers of every unit at every level.</summary>
public sealed class StatsDatabase : IDatabase<StatsPackId, StatsPack>
{
    public IReadOnlyList<StatsPackEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<StatsPackId, StatsPack>> IDatabase<StatsPackId, StatsPack>.Entries => Database;

    /// <summary>A pack under its identifier, read when it is first needed.</summary>
    public sealed record StatsPackEntry(StatsPackId Id, Lazy<StatsPack> StatsPack) : IDatabaseEntry<StatsPackId, StatsPack>
    {
        StatsPack IDatabaseEntry<StatsPackId, StatsPack>.Value => StatsPack.Value;
    }
}
