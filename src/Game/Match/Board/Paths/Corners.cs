using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>The rule for diagonal steps: one slips between two pieces, but not through one that covers both corners.</summary>
internal sealed class Corners(IGridModule gridModule, Grid grid)
{
    /// <param name="isOpen">Whether a corner tile lets the mover by.</param>
    public bool Allow(Point from, Point to, in Mover mover, Func<Mover, int, bool> isOpen) =>
        !IsDiagonal(from, to) || IsDiagonalValid(grid.GetGridIndex(to.x, from.y), grid.GetGridIndex(from.x, to.y), mover, isOpen);

    public bool AllowStep(Point from, Point to, in Mover mover) => Allow(from, to, mover, static (mover, tile) => mover.IsNodeValid(tile));

    private static bool IsDiagonal(Point a, Point b) => Math.Abs(a.x - b.x) == 1 && Math.Abs(a.y - b.y) == 1;

    private bool IsDiagonalValid(int first, int second, in Mover mover, Func<Mover, int, bool> isOpen) =>
        isOpen(mover, first) || isOpen(mover, second) || !gridModule.IsOneEntityOn(first, second);
}
