/*
 * Holds the maps as loaded, for DatabasesModule to index by identifier.
 */
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every map.</summary>
public sealed class MapDatabase : IDatabase<MapId, MapData>
{
    public IReadOnlyList<MapDataEntry> Data { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<MapId, MapData>> IDatabase<MapId, MapData>.Entries => Data;

    /// <summary>A map under its identifier.</summary>
    public sealed record MapDataEntry(MapId Id, MapData Map) : IDatabaseEntry<MapId, MapData>
    {
        /// <summary>
        /// The cache knows entries only by their interface, and through this gets the map without
        /// its wrapper.
        /// </summary>
        MapData IDatabaseEntry<MapId, MapData>.Value => Map;
    }
}
