using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>The entities of a match as the clients have reported them. Every change is written to the room.</summary>
internal sealed class Board(Room room, int width, int height, int longestWay)
{
    /// <summary>What covers several tiles counts for as many.</summary>
    public const int MostEntities = 500;

    private const int MostEntitiesOfMatch = 20 * MostEntities;
    private const int MostStatuses = 50;

    private readonly OrderedDictionary<EntityId, EntityInfo> entities = [];

    /// <summary>Also of those that are gone: a late second report of a summon must not bring it back.</summary>
    private readonly HashSet<EntityId> usedIds = [];
    private int nextId = 1;
    private int collectiblesLeft;

    public int TileCount { get; } = width * height;

    /// <summary>Heroes and hirelings, oldest first.</summary>
    public IEnumerable<EntityInfo> Units => entities.Values.Where(entity => entity.type is EEntityType.Hero or EEntityType.Hireling);

    public EntityInfo? Find(EntityId id) => entities.GetValueOrDefault(id);

    public bool Has(int tile) => tile >= 0 && tile < TileCount;

    public bool Has(int[]? tiles) => tiles is not null && tiles.Length <= TileCount && Array.TrueForAll(tiles, Has);

    /// <summary>Whether it leads over the board tile by tile, and no further than a unit ever goes. How far this one may go only the games know.</summary>
    public bool Has(TilePath? path) =>
        path is { Length: > 0 } && path.Length - 1 <= longestWay && Has(path.Tiles) && path.Tiles.Zip(path.Tiles.Skip(1)).All(AreNeighbours) && (!path.IsInterrupted || (path.InterruptedAt >= 0 && path.InterruptedAt < path.Length));

    /// <summary>Whether all are whole, lie on the board and have ids that are new.</summary>
    public bool HasRoomFor(EntityInfo?[] added) =>
        added.Length <= MostEntities && Array.TrueForAll(added, entity => entity is { id.Id: > 0 and < int.MaxValue } && !usedIds.Contains(entity.id)
            && Has(entity.tile) && (entity.tiles is null || (entity.tiles.Length <= TileCount && Array.TrueForAll(entity.tiles, tile => Has(tile)))))
        && added.DistinctBy(entity => entity!.id).Count() == added.Length
        && entities.Values.Concat(added).Sum(entity => Math.Max(1, entity!.tiles?.Length ?? 0)) <= MostEntities
        && usedIds.Count + added.Length <= MostEntitiesOfMatch;

    /// <summary>Whether each names another entity, and one that is there.</summary>
    public bool Has(EntityActionsDto?[] entries) =>
        entries.Length <= entities.Count && Array.TrueForAll(entries, entry => entry is not null && entities.ContainsKey(entry.id)) && entries.DistinctBy(entry => entry!.id).Count() == entries.Length;

    public bool CanBear(StatusInfo?[] statuses) => statuses.Length <= MostStatuses && Array.TrueForAll(statuses, status => status is not null);

    public void Add(EntityInfo[] added)
    {
        foreach (var entity in added)
        {
            entities.Add(entity.id, entity);
            usedIds.Add(entity.id);
            nextId = Math.Max(nextId, entity.id.Id + 1);
            collectiblesLeft += entity.type == EEntityType.Collectible ? 1 : 0;
            Write(entity);
        }

        WriteIds();
    }

    public void Remove(IEnumerable<EntityInfo> removed)
    {
        foreach (var entity in removed)
        {
            entities.Remove(entity.id);
            room.Delete(entity.id, RoomProperties.EntityInfo);
            room.Delete(entity.id, RoomProperties.StatusInfo);
        }

        WriteIds();
    }

    public void Move(EntityInfo entity, ushort tile)
    {
        entity.tile = tile;
        entity.tiles = entity.tiles is [_] ? [tile] : entity.tiles;
        Write(entity);
    }

    public void SetHealth(EntityInfo entity, short health)
    {
        entity.health = health;
        Write(entity);
    }

    public void SetActions(EntityInfo entity, EPlayerActionType actions)
    {
        entity.availableActions = actions;
        Write(entity);
    }

    public void SetStatuses(EntityInfo entity, StatusInfo[] statuses) => room.Write(entity.id, RoomProperties.StatusInfo, statuses);

    /// <returns>False when as many have been picked up as there ever were.</returns>
    public bool TryTakeCollectible()
    {
        var hasOne = collectiblesLeft > 0;
        collectiblesLeft -= hasOne ? 1 : 0;
        return hasOne;
    }

    private bool AreNeighbours((int First, int Second) tiles) =>
        Math.Abs((tiles.First % width) - (tiles.Second % width)) <= 1 && Math.Abs((tiles.First / width) - (tiles.Second / width)) <= 1;

    private void Write(EntityInfo entity) => room.Write(entity.id, RoomProperties.EntityInfo, entity);

    private void WriteIds() => room.Write(RoomProperties.Entities, new EntityDatabase([.. entities.Keys], nextId));
}
