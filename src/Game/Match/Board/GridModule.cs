using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Diagnostics;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Board.Paths;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <inheritdoc cref="IGridModule"/>
public sealed class GridModule(AssetPath configPath) : BaseGameplayModule(configPath), IGridModule
{
    private GridModuleConfig? config;
    private FlagBypassGridSystem? flagBypassSystem;
    private Transform? gridTransform;
    private LoadedBoard? loaded;

    public event Action<Rect>? OnBoardSizeChanged;

    public override string Id => nameof(IGridModule);

    public IFlagBypassGridSystem FlagBypass => flagBypassSystem ?? throw NotInitialized();

    public IGridHighlight? GridHighlight => loaded?.Highlight;

    public IGridPathHighlight? GridPathHighlight => loaded?.PathHighlight;

    public Pathfinder Pathfinder => Board.Pathfinder;

    private static IGuardZoneModule GuardZoneModule => GamePlayEngine.Module<IGuardZoneModule>();

    private LoadedBoard Board => loaded ?? throw new InvalidOperationException("There is no board before LoadGrid.");

    public void RegisterGridVisualTransform(Transform transform) => gridTransform = transform;

    public void LoadGrid()
    {
        var settings = config ?? throw NotInitialized();
        var boardObject = gridTransform ?? throw new InvalidOperationException("No board object has registered: load the match's scene first.");
        var map = GamePlayEngine.Module<IMapModule>().MapLayout;
        var (size, isFlipped) = (settings.TileSize, PlayerModule.IsFlippedBoard());

        var nearCorner = new Vector3(0, settings.BoardOriginY, 0);
        boardObject.Position = nearCorner;
        GridFactory.BuildGrid(map.Width, map.Height, size, boardObject);

        // A flipped board lies in the same place, turned about its middle: its first tile is in the far corner.
        var grid = new Grid(map.Width, map.Height);
        loaded = new LoadedBoard(
            grid,
            new Occupancy(grid),
            Origin: isFlipped ? nearCorner + new Vector3(map.Width, 0, map.Height) * size : nearCorner,
            Step: isFlipped ? -size : size,
            new Pathfinder(this, grid),
            new GridHighlight(nearCorner, settings.HighlightConfig, this, size, isFlipped),
            new GridPathHighlight(settings.PathHighlightConfig, this, size, isFlipped));
        OnBoardSizeChanged?.Invoke(GetBoardBorders());
    }

    public Point GetGridBounds() => Board.Grid.GetGridBounds();

    public Rect GetBoardBorders()
    {
        var (first, last) = (IndexToWorld(0), IndexToWorld(Board.Grid.TileCount - 1));
        var (corner, size) = (Vector3.Min(first, last), Vector3.Abs(last - first));
        return new Rect(corner.X, corner.Z, size.X, size.Z);
    }

    public bool IsTile(int index) => index >= 0 && index < Board.Grid.TileCount;

    public int GridToIndex(Point position) => Board.Grid.FindIndex(position.x, position.y);

    public Point IndexToGrid(int index) => Board.Grid.GetGridPositionFromIndex(index);

    public Vector3 IndexToWorld(int index) => GridToWorld(IndexToGrid(index));

    public Vector3 GridToWorld(Point position) => Board.Origin + new Vector3(position.x + 0.5f, 0, position.y + 0.5f) * Board.Step;

    public int WorldToIndex(Vector3 world)
    {
        var tiles = (world - Board.Origin) / Board.Step;
        return Board.Grid.FindIndex((int)MathF.Floor(tiles.X), (int)MathF.Floor(tiles.Z));
    }

    public EGridFlag GetFlag(int index) => Board.Grid.GetFlag(index);

    public bool TileHasFlag(int tileIndex, EGridFlag flag) => Board.Grid.HasFlag(tileIndex, flag);

    public int[] GetAllTileWithFlag(EGridFlag flag) => Board.Grid.GetAllTileWithFlag(flag);

    public void AddFlag(int index, EGridFlag flag) => Board.Grid.AddFlag(index, flag);

    public void RemoveAllFlagOccurence(EGridFlag flag) => Board.Grid.RemoveAllFlagOccurence(flag);

    public EGridFlag GetTeamFlag(EGridFlag flag, EEntitySide side, PlayerId player)
    {
        var players = PlayerModule;
        var isMaster = players.MasterPlayerId == (side == EEntitySide.Ally ? player : players.OpponentId(player));
        return flag switch
        {
            EGridFlag.Unit_Team0 or EGridFlag.Unit_Team1 => isMaster ? EGridFlag.Unit_Team0 : EGridFlag.Unit_Team1,
            EGridFlag.Guard_Team0 or EGridFlag.Guard_Team1 => isMaster ? EGridFlag.Guard_Team0 : EGridFlag.Guard_Team1,
            EGridFlag.Trap_Team0 or EGridFlag.Trap_Team1 => isMaster ? EGridFlag.Trap_Team0 : EGridFlag.Trap_Team1,
            _ => flag,
        };
    }

    public int[] GetTilePattern(int origin, IReadOnlyList<Point> pattern, Predicate<int>? filter = null)
    {
        var (x, y) = IndexToGrid(origin);
        var tiles = new int[pattern.Count];
        var count = 0;
        for (var i = 0; i < pattern.Count; i++)
        {
            var tile = Board.Grid.FindIndex(x + pattern[i].x, y + pattern[i].y);
            if (tile != Grid.OffBoard && (filter is null || filter(tile)))
            {
                tiles[count++] = tile;
            }
        }

        Array.Resize(ref tiles, count);
        return tiles;
    }

    public int[] GetTilePattern(int origin, IReadOnlyList<Point> pattern, EBoardOrientation orientation) =>
        GetTilePattern(origin, GridPattern.RotateGridPattern(pattern, orientation));

    public ushort[] GetTilePattern(int origin, EntityDefinitionId id, EBoardOrientation orientation) =>
        Databases.Entities[id] is { Type: EEntityType.Blocker } blocker
            ? Array.ConvertAll(TilesCoveredBy(blocker, origin, orientation), tile => (ushort)tile)
            : [(ushort)origin];

    public void AddEntityToTile(int tileIndex, EntityId id, EBoardOrientation orientation)
    {
        // Of two units on one tile only one could be seen and hit.
        var entity = EntityModule.GetEntity(id);
        Assert.MinorFormat(!entity.IsUnit || IsFreeFor(tileIndex, id), "{0} is put on tile {1}, which is taken.", entity.DefinitionId, tileIndex);
        Place(tileIndex, entity, orientation);
    }

    public void RemoveEntityFromTile(EntityId id) => Board.Occupancy.Remove(id);

    /// <summary>On its way a piece may pass others.</summary>
    public void MoveEntity(int tileIndex, EntityId id, EBoardOrientation orientation)
    {
        RemoveEntityFromTile(id);
        Place(tileIndex, EntityModule.GetEntity(id), orientation);
    }

    public bool IsOnBoard(EntityId id) => loaded is not null && loaded.Occupancy.Contains(id);

    public int GetEntityTile(EntityId id) => Board.Occupancy.OriginOf(id);

    public List<EntityId> GetEntitiesOnTile(int tileIndex)
    {
        // Not in the order of their arrival, which a resynchronisation does not restore.
        var ids = Board.Occupancy.On(tileIndex);
        return ids.Count > 1 ? EntityModule.GetEntityIds(entity => ids.Contains(entity.Id)) : ids;
    }

    public bool IsFreeFor(int tileIndex, EntityId id) => Board.Occupancy.IsFreeFor(tileIndex, id);

    public bool IsOneEntityOn(int firstTile, int secondTile) => Board.Occupancy.OneCovers(firstTile, secondTile);

    public override void OnDisable()
    {
        loaded?.Occupancy.Clear();
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<GridModuleConfig>(asset => config = asset);
        flagBypassSystem = new FlagBypassGridSystem();
    }

    protected override IEnumerator OnEnable()
    {
        flagBypassSystem?.Clear();
        EntityModule.SpawnListener.ListenDespawn(OnEntityDespawn);
        yield break;
    }

    private static InvalidOperationException NotInitialized() => new("The grid module has not been initialised.");

    private void Place(int tileIndex, in Entity entity, EBoardOrientation orientation)
    {
        var definition = entity.Definition ?? throw new InvalidOperationException($"Entity {entity.Id} cannot be put on tile {tileIndex}: it is unknown.");
        Board.Occupancy.Add(entity.Id, tileIndex, TilesCoveredBy(definition, tileIndex, orientation), entity.BaseGridFlags);
        GuardZoneModule.UpdateGuardZones(entity.OwnerId);
    }

    private int[] TilesCoveredBy(EntityDefinition definition, int origin, EBoardOrientation orientation) =>
        GetTilePattern(origin, Databases.GridPaterns[definition.TileUsePattern].GetGridPattern(orientation));

    private void OnEntityDespawn(EntityId id, PlayerId owner)
    {
        RemoveEntityFromTile(id);
        GuardZoneModule.UpdateGuardZones(owner);
    }

    /// <param name="Origin">The outer corner of the first tile in the world.</param>
    /// <param name="Step">From one tile to the next along world X and Z; negative on a flipped board.</param>
    private sealed record LoadedBoard(
        Grid Grid, Occupancy Occupancy, Vector3 Origin, float Step, Pathfinder Pathfinder, GridHighlight Highlight, GridPathHighlight PathHighlight);
}
