/*
 * Holds the chosen unit, its action and the tiles where that action can be done, and keeps the
 * grid's highlights in step with them. Choose clears the old zones, works out the new targets and
 * points again at the last tile; PointAt draws path, aim and marker there. Both the preview and
 * Act get their path from PathTo, so what is shown is what will be done. Run puts the unit out of
 * hand while it acts, and then chooses it again from where it stands.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Board;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Sample.Screen;

/// <summary>The player's hand on the sample board: it shows what the chosen unit can do at the cursor's tile, and does it.</summary>
/// <param name="marker">Stands over the tile on which the action ends.</param>
internal sealed class SampleHand(SampleMatch match, SceneObject marker)
{
    /// <summary>
    /// For pushes and leaps; a walk goes by the unit's own MoveRange.
    /// </summary>
    private const int Reach = 3;
    private const int PushedTiles = 2;

    private readonly List<GridZoneHighlight> zones = [];
    private GridZoneHighlight? aim;
    /// <summary>
    /// Worked out only in Choose, so a change on the board calls for a new Choose.
    /// </summary>
    private int[] targets = [];
    /// <summary>
    /// Outlives a change of unit or action, so that Choose can renew the preview at the same tile.
    /// </summary>
    private int cursor = Board.Grid.OffBoard;

    public SamplePiece? Unit { get; private set; }

    public ESampleAction Action { get; private set; }

    private static IGridModule Grid => SampleMatch.Grid;

    private static IBoardModule Systems => GamePlayEngine.Module<IBoardModule>();

    private static GridPattern Steps => GameEngine.Module<IDatabasesModule>().GridPaterns[new GridPatternId("Step8")];

    public void Choose(SamplePiece? unit, ESampleAction action)
    {
        zones.ForEach(Grid.GridHighlight.RemoveHighlightedZone);
        zones.Clear();
        // These are not among the zones and have to be removed on their own.
        Grid.GridHighlight.RemoveGuardStoppers();
        (Unit, Action) = (unit, action);
        targets = unit is null ? [] : action switch
        {
            ESampleAction.Walk => ShowMoves(unit),
            ESampleAction.Push => ShowPushes(unit),
            _ => ShowLeaps(unit),
        };
        // Comes last, because PathTo reads the unit, the action and the targets set above.
        PointAt(cursor);
    }

    public void PointAt(int tile)
    {
        cursor = tile;
        if (aim is not null)
        {
            Grid.GridHighlight.RemoveHighlightedZone(aim);
        }

        var path = PathTo(tile);
        // A leap shows no line, only the marker at its end.
        Grid.GridPathHighlight.ShowPath(Action == ESampleAction.Leap ? TilePath.Empty : path);
        aim = Action != ESampleAction.Walk && targets.Contains(tile) ? Grid.GridHighlight.HighlightZone([tile], EGridHighlightType.PowerHit) : null;
        // A path begins with the tile of the piece that moves, so it takes two tiles to go
        // anywhere: a leap from 12 to 14 is [12, 14].
        marker.SetActive(path.Length > 1);
        if (path.Length > 1)
        {
            marker.Transform.Position = Grid.IndexToWorld(Unit?.MovementType == EMovementType.FLY ? path.Tiles[^1] : path.End);
        }
    }

    /// <returns>Nothing where the unit can do nothing.</returns>
    public IEnumerator? Act(int tile) => Unit is { } unit && PathTo(tile) is { Length: > 1 } path ? Run(unit, path) : null;

    private IEnumerator Run(SamplePiece unit, TilePath path)
    {
        // Takes away the zones and the preview during the action. Unit is null from here on, which
        // is why the unit and its path come as parameters.
        Choose(null, Action);
        GameEngine.Module<ISoundModule>().PlaySound("tile_move_confirm");
        yield return Action switch
        {
            ESampleAction.Walk => Systems.BoardSystem<MoveEntityBoardSystem>().Move(unit.Id, path),
            ESampleAction.Push => Systems.BoardSystem<ShoveEntityBoardSystem>().Shove(UnitOn(path[0]), path, minPathLength: 2),
            _ => Systems.BoardSystem<TeleportEntityBoardSystem>().Teleport(unit.Id, path.End, triggerOnTileEnter: true),
        };
        // Action is read afresh: if the player has picked another one on the way, the unit now
        // gets the zones of that one.
        Choose(unit, Action);
    }

    /// <summary>
    /// Empty for a tile outside the targets, so neither the preview nor Act goes there.
    /// </summary>
    private TilePath PathTo(int tile) => Unit is null || !targets.Contains(tile) ? TilePath.Empty : Action switch
    {
        ESampleAction.Walk =>
            Grid.Pathfinder.Pathfind(Unit.Tile, tile, Steps.TileOffsetFromOrigin, Unit.MoveRange, Unit.Id, targets, tryToAvoidDanger: false),
        ESampleAction.Push => PushOf(Unit, tile),
        _ => new TilePath([Unit.Tile, tile]),
    };

    /// <summary>
    /// The route starts on the tile of the pushed unit, from which Run finds out whom to shove.
    /// </summary>
    private TilePath PushOf(SamplePiece unit, int tile) => Systems.BoardSystem<ShoveEntityBoardSystem>()
        .RouteOf(UnitOn(tile), Grid.Pathfinder.GetOppositeLinePathToTile(unit.Tile, tile, PushedTiles, UnitOn(tile)));

    private int[] ShowMoves(SamplePiece unit)
    {
        var reach = Grid.Pathfinder.GetTilesAccessibleFrom(unit.Tile, unit.MoveRange, unit.Id, Steps, EBoardOrientation.UP);
        var guarded = TilesOfOpponent(unit, EGridFlag.Guard_Team0);
        Show(reach, EGridHighlightType.MoveRange);
        // One tile beyond the walk, for opponents whom the unit could come to stand beside: with a
        // range of 3, those within 4.
        Show(TilesOfOpponent(unit, EGridFlag.Unit_Team0).Intersect(unit.TilesWithin(unit.MoveRange + 1)), EGridHighlightType.AttackZone);
        Show(guarded, EGridHighlightType.GuardZone);
        // Marks the tiles in reach that an opponent guards, apart from the one where the unit
        // already stands.
        Grid.GridHighlight.DisplayGuardStoppers(reach.Intersect(guarded).Where(tile => tile != unit.Tile));
        return [.. reach];
    }

    private int[] ShowPushes(SamplePiece unit)
    {
        var around = unit.TilesWithin(Reach);
        // A target needs a character on it, a line of sight, and a route on which that character
        // really moves. PushOf is asked directly, since PathTo would test against the old targets.
        int[] units =
        [
            .. around.Where(tile => UnitOn(tile) != EntityId.Invalid
                && Grid.Pathfinder.HasLineOfSight(unit.Tile, tile, unit.Id) && PushOf(unit, tile).Length > 1),
        ];
        Show([unit.Tile, .. around], EGridHighlightType.UnlimitedRange);
        Show(units, EGridHighlightType.AttackZone);
        return units;
    }

    private int[] ShowLeaps(SamplePiece unit)
    {
        int[] free = [.. unit.TilesWithin(Reach).Where(tile => Grid.Pathfinder.IsDirectEmptyLine(unit.Tile, tile, unit.Id))];
        Show([unit.Tile, .. free], EGridHighlightType.PowerRange);
        return free;
    }

    /// <summary>
    /// The flag is named for team 0 and turned into that of the owner's enemy, so this serves units
    /// of either side.
    /// </summary>
    private static int[] TilesOfOpponent(SamplePiece unit, EGridFlag flag) =>
        Grid.GetAllTileWithFlag(Grid.GetTeamFlag(flag, EEntitySide.Enemy, unit.Entity.OwnerId));

    /// <summary>
    /// Passes over things that are not characters, such as a trap on the same tile.
    /// </summary>
    private EntityId UnitOn(int tile) =>
        Grid.GetEntitiesOnTile(tile).FirstOrDefault(id => match.Pieces[id].Entity.Definition is CharacterDefinition, EntityId.Invalid);

    private void Show(IEnumerable<int> tiles, EGridHighlightType type) => zones.Add(Grid.GridHighlight.HighlightZone(tiles, type));
}
