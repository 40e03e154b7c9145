using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Board.Paths;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>
/// The board of the match: what is on a tile, where a piece stands, where a tile lies in the world. A tile is named by
/// its index, x + y × width; what takes one needs it on the board, and what may leave the board gives
/// <see cref="Grid.OffBoard"/>. Path finder and highlights are new with each <see cref="LoadGrid"/>.
/// </summary>
public interface IGridModule : IBaseGameplayModule
{
    /// <summary>Tells the new <see cref="GetBoardBorders"/>.</summary>
    event Action<Rect> OnBoardSizeChanged;

    IFlagBypassGridSystem FlagBypass { get; }

    /// <summary>Missing before the first <see cref="LoadGrid"/>; so is <see cref="GridPathHighlight"/>.</summary>
    IGridHighlight? GridHighlight { get; }

    IGridPathHighlight? GridPathHighlight { get; }

    Pathfinder Pathfinder { get; }

    /// <summary>For the scene's board object, before <see cref="LoadGrid"/>.</summary>
    void RegisterGridVisualTransform(Transform transform);

    /// <summary>Builds the empty board of the loaded map.</summary>
    void LoadGrid();

    /// <summary>Width and height.</summary>
    Point GetGridBounds();

    /// <summary>In world X and Z, from the middle of one corner tile to that of the opposite one.</summary>
    Rect GetBoardBorders();

    /// <summary>Whether the board has a tile of this index.</summary>
    bool IsTile(int index);

    int GridToIndex(Point position);

    Point IndexToGrid(int index);

    /// <summary>The middle of the tile.</summary>
    Vector3 IndexToWorld(int index);

    Vector3 GridToWorld(Point position);

    int WorldToIndex(Vector3 world);

    EGridFlag GetFlag(int index);

    /// <summary>Whether it has any of the flags.</summary>
    bool TileHasFlag(int tileIndex, EGridFlag flag);

    /// <summary>The tiles that have any of the flags, ascending.</summary>
    int[] GetAllTileWithFlag(EGridFlag flag);

    /// <summary>For guard flags; all others follow from the pieces.</summary>
    void AddFlag(int index, EGridFlag flag);

    void RemoveAllFlagOccurence(EGridFlag flag);

    /// <summary>
    /// Turns one unit, guard or trap flag into that of the player's team, or of the other team for any side but
    /// <see cref="EEntitySide.Ally"/>. Other flags and combinations stay as they are.
    /// </summary>
    EGridFlag GetTeamFlag(EGridFlag flag, EEntitySide side, PlayerId player);

    /// <summary>The tiles of a pattern laid at a tile, in its order and without what falls off the board.</summary>
    int[] GetTilePattern(int origin, IReadOnlyList<Point> pattern, Predicate<int>? filter = null);

    /// <summary>Turns the offsets first.</summary>
    int[] GetTilePattern(int origin, IReadOnlyList<Point> pattern, EBoardOrientation orientation);

    /// <summary>The tiles that the room is told for a piece: all that a blocker covers, the origin alone for other kinds.</summary>
    ushort[] GetTilePattern(int origin, EntityDefinitionId id, EBoardOrientation orientation);

    /// <summary>Fails for a piece that is on the board.</summary>
    void AddEntityToTile(int tileIndex, EntityId id, EBoardOrientation orientation);

    /// <summary>Fails for a piece that is not on the board. Its guard zone stays until the zones are next updated.</summary>
    void RemoveEntityFromTile(EntityId id);

    void MoveEntity(int tileIndex, EntityId id, EBoardOrientation orientation);

    bool IsOnBoard(EntityId id);

    /// <summary>The origin of a piece that is on the board.</summary>
    int GetEntityTile(EntityId id);

    /// <summary>In the order in which the entity module lists them.</summary>
    List<EntityId> GetEntitiesOnTile(int tileIndex);

    /// <summary>Whether no unit and no obstacle but this piece covers the tile.</summary>
    bool IsFreeFor(int tileIndex, EntityId id);

    /// <summary>Whether there is a piece that covers both tiles.</summary>
    bool IsOneEntityOn(int firstTile, int secondTile);
}
