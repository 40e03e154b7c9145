/*
 * Records each piece's origin, tiles and flags, and derives the grid's tile flags from these
 * records. Add and Remove change the record first and then recompute every tile that the piece
 * covers. The queries read the records, and IsFreeFor asks the grid first to spare the search.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>Which piece covers which tiles. It keeps the grid's flags true to that, all but those of the guards.</summary>
internal sealed class Occupancy(Grid grid)
{
    private const EGridFlag Guards = EGridFlag.Guard_Team0 | EGridFlag.Guard_Team1;

    /// <summary>
    /// Kept in the order of adding, which is also the order in which On lists the pieces.
    /// </summary>
    private readonly OrderedDictionary<EntityId, Place> places = [];

    public bool Contains(EntityId id) => places.ContainsKey(id);

    public int OriginOf(EntityId id) => PlaceOf(id).Origin;

    public void Add(EntityId id, int origin, int[] tiles, EGridFlag flags)
    {
        // A piece that is already on the board must be removed before it is added elsewhere; the
        // throw comes before any flag changes.
        if (!places.TryAdd(id, new Place(origin, tiles, flags)))
        {
            throw new InvalidOperationException($"Entity {id} cannot be put on tile {origin}: it stands on {OriginOf(id)}.");
        }

        Array.ForEach(tiles, ComputeTileFlags);
    }

    public void Remove(EntityId id)
    {
        // Fetched before the entry goes, as the tiles are still needed once it is gone.
        var tiles = PlaceOf(id).Tiles;
        places.Remove(id);
        Array.ForEach(tiles, ComputeTileFlags);
    }

    public void Clear() => places.Clear();

    public List<EntityId> On(int tile)
    {
        List<EntityId> ids = [];
        foreach (var (id, place) in places)
        {
            if (place.Covers(tile))
            {
                ids.Add(id);
            }
        }

        return ids;
    }

    /// <summary>
    /// A piece never blocks itself: one that covers tiles 3 and 4 finds 4 free if no other blocking
    /// piece is there.
    /// </summary>
    public bool IsFreeFor(int tile, EntityId id) =>
        !grid.HasFlag(tile, Grid.Blocking) || On(tile).TrueForAll(other => other == id || (places[other].Flags & Grid.Blocking) == 0);

    public bool OneCovers(int first, int second)
    {
        foreach (var (_, place) in places)
        {
            if (place.Covers(first) && place.Covers(second))
            {
                return true;
            }
        }

        return false;
    }

    private Place PlaceOf(EntityId id) =>
        places.TryGetValue(id, out var place) ? place : throw new InvalidOperationException($"Entity {id} is not on the board.");

    private void ComputeTileFlags(int tile)
    {
        // Built anew instead of clearing the leaving piece's bits: if two pieces on a tile share a
        // flag and one leaves, the flag must stay.
        var flags = grid.GetFlag(tile) & Guards;
        foreach (var (_, place) in places)
        {
            if (place.Covers(tile))
            {
                flags |= place.Flags;
            }
        }

        grid.SetFlag(tile, flags);
    }

    private readonly record struct Place(int Origin, int[] Tiles, EGridFlag Flags)
    {
        public bool Covers(int tile) => Tiles.AsSpan().Contains(tile);
    }
}
