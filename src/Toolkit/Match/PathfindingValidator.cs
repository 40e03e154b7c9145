using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.Toolkit.Match;

/// <summary>Checks a path that somebody else has found.</summary>
public static class PathfindingValidator
{
    /// <returns>The place of the tile from which the next step is refused; 0 for a path that is too long; its length for a good one.</returns>
    public static int ValidatePath(int[] path, Grid grid, IReadOnlySet<int> enemyTraps, PathfindingValidatorArgs? args = null)
    {
        args ??= new PathfindingValidatorArgs(grid.Width);
        if (path.Length - 1 > args.Range)
        {
            return 0;
        }

        var refused = (args.IgnoreCollision ? EGridFlag.Empty : Grid.Blocking) | (args.IgnoreGuard ? EGridFlag.Empty : args.BlockingGuardFlag);
        for (var i = 0; i + 1 < path.Length; i++)
        {
            var (from, to) = (path[i], path[i + 1]);
            var isStep = to >= 0 && to < grid.TileCount && args.MovePatternOffsets.Contains(to - from);
            // The last tile of a row and the first of the next differ by one, too.
            var wraps = Math.Abs(to % grid.Width - from % grid.Width) > 1;
            if (!isStep || wraps || grid.HasFlag(to, refused) || (!args.IgnoreTrap && enemyTraps.Contains(to)))
            {
                return i;
            }
        }

        return path.Length;
    }
}
