/*
 * Floods outward from a start tile, then keeps the tiles on which the mover can stand. Run clears
 * the two shared buffers, its nested FloodFrom fills them, and StandingRoom copies the answer into
 * a new list. One search must therefore end before the next begins on the same instance.
 */
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>Floods the tiles that a piece can get to, one search at a time. It allocates nothing but its answer.</summary>
internal sealed class ReachSearch(Grid grid, Corners corners)
{
    private readonly bool[] isReached = new bool[grid.TileCount];
    private readonly List<int> reached = new(grid.TileCount);

    /// <summary>Depth first; the bot's choices follow the order of the tiles.</summary>
    public List<int> Run(int start, int range, IReadOnlyList<Point> steps, Mover mover)
    {
        Array.Clear(isReached);
        reached.Clear();
        FloodFrom(start);
        return StandingRoom(mover);

        void FloodFrom(int current)
        {
            var from = grid.GetGridPositionFromIndex(current);
            var first = reached.Count;
            for (var i = steps.Count - 1; i >= 0; i--)
            {
                var to = new Point(from.x + steps[i].x, from.y + steps[i].y);
                var tile = grid.FindIndex(to.x, to.y);
                if (tile != Grid.OffBoard && !isReached[tile] && grid.IsWithin(range, start, tile)
                    && mover.IsNodeValid(tile) && corners.AllowStep(from, to, mover))
                {
                    // Marked before the descent, so no tile is listed twice and the recursion
                    // ends.
                    isReached[tile] = true;
                    reached.Add(tile);
                }
            }

            // The start index is read once, before deeper calls append their tiles, so this loop
            // takes just the neighbours found above. Both loops run backwards, which restores the
            // order of steps.
            for (var i = reached.Count - 1; i >= first; i--)
            {
                FloodFrom(reached[i]);
            }
        }
    }

    private List<int> StandingRoom(in Mover mover)
    {
        var tiles = new List<int>(reached.Count);
        foreach (var tile in reached)
        {
            if (mover.CanStandOn(tile))
            {
                tiles.Add(tile);
            }
        }

        return tiles;
    }
}
