/*
 * Holds the tile patterns as loaded, for DatabasesModule to index by identifier.
 */
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every shape of tiles.</summary>
public sealed class GridPatternDatabase : IDatabase<GridPatternId, GridPattern>
{
    /// <summary>
    /// Empty, not null, when nothing sets it, so that the cache built from it is merely empty.
    /// </summary>
    public IReadOnlyList<GridPatternEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<GridPatternId, GridPattern>> IDatabase<GridPatternId, GridPattern>.Entries => Database;

    /// <summary>A pattern under its identifier.</summary>
    public sealed record GridPatternEntry(GridPatternId Id, GridPattern Pattern) : IDatabaseEntry<GridPatternId, GridPattern>
    {
        GridPattern IDatabaseEntry<GridPatternId, GridPattern>.Value => Pattern;
    }
}
