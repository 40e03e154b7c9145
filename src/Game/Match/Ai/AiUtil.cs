using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>The bot's sense of the board: how a unit gets somewhere, in how many turns, and where another unit or a trap can cut it off.</summary>
public static class AiUtil
{
    /// <summary>More than any board is wide.</summary>
    private const int AnyRange = 40;

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    public static int StepsBetween(int from, int to) => Grid.Pathfinder.StepsBetween(from, to);

    /// <summary>What is left of a range that is cut short: never nothing.</summary>
    public static int Shorten(int range, int tiles) => range > 0 ? Math.Max(1, range - tiles) : range;

    public static int[] GetNearestTiles(int tile)
    {
        var around = GameEngine.Module<IDatabasesModule>().GridPaterns[GamePlayEngine.Module<IAiModule>().Config.AroundTilePattern];
        return Grid.GetTilePattern(tile, around.GetGridPattern(EBoardOrientation.UP));
    }

    public static bool IsNearTile(this UnitOrders unit, int tile) => unit.Origin == tile || GetNearestTiles(tile).Contains(unit.Origin);

    /// <summary>The whole way to a tile, however many turns it takes.</summary>
    public static TilePath FindPathNoMoveRange(this UnitOrders mover, int to) => Pathfind(mover, mover.Origin, to, AnyRange);

    /// <summary>The steps that it takes between two tiles, with those that are left where it can come no nearer.</summary>
    public static int StepsFrom(this UnitOrders mover, int from, int to) =>
        Pathfind(mover, from, to, AnyRange) is var path && path.Length > 0 ? path.Length - 1 + StepsBetween(path.Tiles[^1], to) : StepsBetween(from, to);

    /// <summary>One move on the way to a tile.</summary>
    /// <param name="tilesLess">By so many a walk falls short; a flight never does.</param>
    public static TilePath FindPath(this UnitOrders mover, int to, bool tryAvoidDamage = false, int tilesLess = 0)
    {
        if (mover.Flies)
        {
            return FindFlyingPath(mover, to);
        }

        var path = Pathfind(mover, mover.Origin, to, AnyRange, tryAvoidDamage);
        var length = Math.Min(path.Length, Shorten(mover.MoveRange, tilesLess) + 1);

        // Who can pass through others still cannot stop on them.
        while (length > 1 && !Grid.IsFreeFor(path[length - 1], mover.Unit.Id))
        {
            length--;
        }

        return path.InterruptedAt < length ? new TilePath(path.Tiles[..length], path.InterruptedAt) : new TilePath(path.Tiles[..length]);
    }

    /// <summary>Chance has it go another way that brings it as near to a tile, so that equal boards do not see equal moves.</summary>
    public static TilePath DrawAlike(this UnitOrders mover, TilePath move, int to)
    {
        if (move.Length < 2 || move.IsInterrupted || mover.Flies)
        {
            return move;
        }

        var end = move.Tiles[^1];
        var tile = mover.TilesWithin(move.Length - 1).FindAll(tile => StepsBetween(tile, to) == StepsBetween(end, to)).DefaultIfEmpty(end).ToList().Draw();
        var other = tile == end ? move : Pathfind(mover, mover.Origin, tile, AnyRange);
        return other.Length == move.Length && !other.IsInterrupted && Pathfind(mover, tile, to, AnyRange).Length <= Pathfind(mover, end, to, AnyRange).Length ? other : move;
    }

    /// <summary>The turns until the unit stands on a tile. For one that it cannot reach, one more than it takes to come nearest.</summary>
    /// <param name="limit">The count goes no further.</param>
    public static int GetTurnCountToReachTile(this UnitOrders mover, int target, int limit = AnyRange)
    {
        var (from, range, count) = (mover.Origin, mover.MoveRange, 0);
        while (from != target)
        {
            if (++count == limit)
            {
                break;
            }

            var path = Pathfind(mover, from, target, AnyRange);
            if (path.Length > range)
            {
                path = Pathfind(mover, from, path[range], range);
            }

            if (path.Length < 2 || path[Math.Min(range, path.Length - 1)] is var end && end == target)
            {
                break;
            }

            from = path.IsInterrupted ? path.End : end;
        }

        return count;
    }

    /// <summary>The last tile on the other's way to a tile that the unit reaches in one turn; failing that, the last that it gets next to.</summary>
    public static int? GetTileToInterceptCharacterPath(this UnitOrders intercepter, UnitOrders toIntercept, int to)
    {
        var path = toIntercept.FindPathNoMoveRange(to);
        if (path.Length < 2 || path.Tiles[^1] != to)
        {
            return null;
        }

        Dictionary<int, bool> isInReach = [];
        var backwards = Enumerable.Reverse(path.Tiles);
        return backwards.Where(Reaches).Concat(backwards.Where(tile => GetNearestTiles(tile).Any(Reaches))).FirstOrNothing();

        bool Reaches(int tile) => isInReach.TryGetValue(tile, out var known) ? known : isInReach[tile] = intercepter.GetTurnCountToReachTile(tile, limit: 2) < 2;
    }

    /// <summary>Where an enemy's next move is likely to lead over the trap, else onto the enemy hero's way, else anywhere.</summary>
    /// <param name="victims">The enemies that count; all without them.</param>
    public static int AimTrap(this AiUnit unit, SpellId trap, IReadOnlyList<EEntityType>? victims = null)
    {
        var tiles = unit.GetPossibleTile(trap);
        return unit.Enemies.Where(enemy => victims?.Contains(enemy.Unit.Type) != false)
                .Select(enemy => enemy.FindPathNoMoveRange(unit.Tile).Tiles.Skip(1).Take(enemy.MoveRange).Where(tiles.Contains).FirstOrNothing())
                .OfType<int>().FirstOrNothing()
            ?? unit.EnemyHero?.FindPathNoMoveRange(unit.Tile).Tiles.Where(tiles.Contains).FirstOrNothing()
            ?? tiles.Draw();
    }

    public static int? FirstOrNothing(this IEnumerable<int> tiles) => tiles.Select(static tile => (int?)tile).FirstOrDefault();

    /// <summary>To the tile in reach that is nearest to the target; of equally near ones the first.</summary>
    private static TilePath FindFlyingPath(UnitOrders mover, int to)
    {
        var (grid, target) = (Grid, Grid.IndexToGrid(to));
        var candidates = mover.TilesWithin(mover.MoveRange);
        return candidates.Count == 0 ? TilePath.Empty : Pathfind(mover, mover.Origin, candidates.MinBy(DistanceOf), mover.MoveRange);

        int DistanceOf(int tile) => Math.Abs(target.x - grid.IndexToGrid(tile).x) + Math.Abs(target.y - grid.IndexToGrid(tile).y);
    }

    private static TilePath Pathfind(UnitOrders mover, int from, int to, int range, bool tryAvoidDamage = false) => Grid.Pathfinder.Pathfind(
        from, to, UnitOrders.MovePatternOf(mover.Unit).GetGridPattern(EBoardOrientation.UP), range, mover.Unit.Id, moveCandidate: null, tryAvoidDamage);
}
