/*
 * Checks searches, reach, straight lines, pushes and lines of sight on small drawn boards. Paths
 * are compared as text: the tiles in order from the start, with "!" after the one where the walk
 * is interrupted. Find starts from the Hero's tile with the eight steps of Step8 and searches the
 * board as it is at that moment.
 */
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Board;

public sealed class PathfinderTests
{
    /// <summary>
    /// An interruption is marked once, on the first guarded tile: the guard on c2 also covers c1
    /// and d1, yet b1 alone has the mark. A tile the walker cannot stop on is passed over, so in
    /// the last case the guarded b2, taken by a unit, stays plain and a3 is marked. Tile numbers
    /// run on from row to row, so on a board three wide c1 and a2 are 2 and 3 without being
    /// neighbours.
    /// </summary>
    [Theory]
    [InlineData("straight", "..../H...", "d1", "a1 b1 c1 d1")]
    [InlineData("to its own tile", "H.", "a1", "")]
    [InlineData("of equal steps the one farther from the start", "..../H.../....", "d3", "a2 b3 c3 d3")]
    [InlineData("of steps equal in that too, the pattern's first", ".../H#./...", "c2", "a2 b1 c2")]
    [InlineData("the same upwards", ".../.#./.H.", "b3", "b1 a2 b3")]
    [InlineData("diagonally between two pieces", "e./He", "b2", "a1 b2")]
    [InlineData("but not through one that covers both corners", "W./H.", "b2", "a1")]
    [InlineData("so it goes round that", ".W../.H../....", "c3", "b2 c1 d2 c3")]
    [InlineData("unreachable: as near as it gets", "H.#./..#.", "d2", "a2 b2")]
    [InlineData("walled in", "H#./##.", "c1", "a2")]
    [InlineData("to a taken tile", "H..e", "d1", "a1 b1 c1")]
    [InlineData("no step into the next row", ".##/##H", "a2", "c1")]
    [InlineData("nor into the row before", "H##/##.", "c1", "a2")]
    [InlineData("their guard interrupts", "..G../H....", "e1", "a1 b1! c1 d1 e1")]
    [InlineData("and is avoided where there is room", "..G../H..../.....", "e2", "a2 b1 c1 d1 e2")]
    [InlineData("ours does not", "..g../H....", "e1", "a1 b1 c1 d1 e1")]
    [InlineData("their trap interrupts", "H.t..", "e1", "a1 b1 c1! d1 e1")]
    [InlineData("ours does not", "H.o..", "e1", "a1 b1 c1 d1 e1")]
    [InlineData("a flyer crosses units and rocks", "Fe#.", "d1", "a1 b1 c1 d1")]
    [InlineData("but ends on none", "F.e#", "d1", "a1 b1")]
    [InlineData("who passes units does not pass rocks", "Pe.#.", "e1", "a1 b1 c1")]
    [InlineData("and is stopped only where it can stand", ".G./#u#/#P#", "a3", "b1 b2 a3!")]
    public void A_path_follows_the_rules(string rule, string drawing, string to, string expected)
    {
        using var board = new DrawnBoard(drawing);

        Assert.Equal((rule, expected), (rule, board.Write(Find(board, to))));
    }

    [Fact]
    public void A_path_keeps_to_its_candidates_and_out_of_danger_when_asked()
    {
        using var board = new DrawnBoard("...G./H....");

        // The guard on d2 covers c1, so b1 is the last tile out of danger on the way.
        Assert.Equal("a1 b1", board.Write(Find(board, "e1", avoidsDanger: true)));
        Assert.Equal("a1 b2", board.Write(Find(board, "e1", [board["a2"], board["b2"]])));
    }

    [Fact]
    public void A_flyer_gets_to_all_of_its_reach_over_what_it_cannot_stand_on()
    {
        using var board = new DrawnBoard("F#e..");

        // b1 and c1 are in range but taken, and e1 is four steps away. The path to d1 still
        // crosses b1 and c1, though the reach passed as candidates holds neither.
        var reach = board.Grid.Pathfinder.GetTilesAccessibleFrom(board.Hero.Tile, 3, board.Hero.Id, DrawnBoard.Step8, EBoardOrientation.UP);

        Assert.Equal(["a1", "d1"], reach.Select(board.NameOf).Order());
        Assert.Equal("a1 b1 c1 d1", board.Write(Find(board, "d1", reach)));
    }

    [Fact]
    public void A_bypass_holds_for_as_long_as_it_answers()
    {
        using var board = new DrawnBoard("Ht.");
        var bypass = EGridFlag.Trap_Team1;
        EGridFlag Ask() => bypass;
        // The function is asked again in later searches, so changing the captured variable is
        // enough.
        board.Grid.FlagBypass.AddGridBypassFlag(board.Hero.Id, Ask);
        Assert.False(Find(board, "c1").IsInterrupted);

        bypass = EGridFlag.Empty;
        Assert.True(Find(board, "c1").IsInterrupted);

        board.Grid.FlagBypass.RemoveGridBypassFlag(board.Hero.Id, Ask);
        Assert.Throws<KeyNotFoundException>(() => board.Grid.FlagBypass.RemoveGridBypassFlag(board.Hero.Id, Ask));
    }

    [Fact]
    public void A_search_of_the_whole_board_allocates_no_more_than_one_that_ends_at_once()
    {
        using var board = new DrawnBoard(".W..G.../#H..e.../..#.....");
        // A first search keeps one-time allocations out of the measurement.
        Find(board, "a2");

        // b1 is next to the start, while a2 is a rock, so the search for it runs through
        // everything within reach before it gives up.
        var atOnce = AllocatedFor("b1");

        Assert.InRange(AllocatedFor("a2"), 0, atOnce);

        long AllocatedFor(string tile)
        {
            // Counts this thread alone, so tests running in parallel do not disturb the figure.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Find(board, tile);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>
    /// Range limits the distance along each axis, not the number of steps: with four directions and
    /// range 2, c3 is reached though it takes four steps. The start is listed along with other
    /// tiles, but where nothing else can be reached the result is empty.
    /// </summary>
    [Theory]
    [InlineData("H..", 8, 0, "")]
    [InlineData("..../..../H...", 4, 2, "a1 a2 a3 b1 b2 b3 c1 c2 c3")]
    [InlineData(".#./He.", 8, 2, "a1 a2")]
    [InlineData("W./H.", 8, 1, "")]
    public void Reach_is_a_square_around_the_start_as_far_as_it_is_open(string drawing, int directions, int range, string expected)
    {
        using var board = new DrawnBoard(drawing);
        var steps = new GridPattern { TileOffsetFromOrigin = [.. DrawnBoard.Step8.TileOffsetFromOrigin.Take(directions)] };

        var reach = board.Grid.Pathfinder.GetTilesAccessibleFrom(board.Hero.Tile, range, board.Hero.Id, steps, EBoardOrientation.UP);

        Assert.Equal(expected, string.Join(' ', reach.Select(board.NameOf).Order()));
    }

    [Fact]
    public void The_quickest_path_is_the_shortest_and_of_those_the_straightest()
    {
        using var board = new DrawnBoard("..../..../H...");

        // c1 and c3 are both two steps away and d1 is three; c1 wins because its way is straight.
        var path = board.Grid.Pathfinder.FindQuickestPath(
            0, 9, board.Hero.Id, DrawnBoard.Step8.TileOffsetFromOrigin, [board["d1"], board["c1"], board["c3"]]);

        Assert.Equal("a1 b1 c1", board.Write(path));
    }

    /// <summary>
    /// The line joins tile centres. From a1 to d2 it meets the next row at the corner between b1
    /// and c2 and steps diagonally; from a1 to e2 it crosses in the middle of column c, so c1 and
    /// c2 both count.
    /// </summary>
    [Theory]
    [InlineData("...../H....", "e2", "a1 b1 c1 c2 d2 e2")]
    [InlineData("..../H...", "d2", "a1 b1 c2 d2")]
    [InlineData("..H/.../...", "a1", "c3 b2 a1")]
    [InlineData("H.e.", "d1", "a1 b1 c1! d1")]
    public void A_line_steps_diagonally_only_through_a_corner(string drawing, string to, string expected)
    {
        using var board = new DrawnBoard(drawing);

        Assert.Equal(expected, board.Write(board.Grid.Pathfinder.GetLinePathToTile(board.Hero.Tile, board[to], board.Hero.Id)));
    }

    /// <summary>
    /// The direction runs from the source through the Hero's tile. At the edge the path ends early,
    /// and a source on the Hero's own tile gives no direction, so just the start remains.
    /// </summary>
    [Theory]
    [InlineData("..../..../.H../....", "a1", "b2 c3 d4")]
    [InlineData(".../..H", "a1", "c1")]
    [InlineData(".H.", "b1", "b1")]
    public void A_push_goes_on_away_from_its_source_up_to_the_edge(string drawing, string from, string expected)
    {
        using var board = new DrawnBoard(drawing);

        Assert.Equal(expected, board.Write(board.Grid.Pathfinder.GetOppositeLinePathToTile(board[from], board.Hero.Tile, 2, board.Hero.Id)));
    }

    /// <summary>
    /// A taken target is not empty even for a flyer, which may cross units before it. Two rocks at
    /// the corners leave a diagonal open, but one wall over both closes it, as for walking.
    /// </summary>
    [Theory]
    [InlineData("H..", "c1", true, true)]
    [InlineData("He.", "c1", true, false)]
    [InlineData("Fe.", "c1", true, true)]
    [InlineData("F.e", "c1", true, false)]
    [InlineData("H#.", "c1", false, false)]
    [InlineData("H.#", "c1", false, false)]
    [InlineData("#./H#", "b2", true, true)]
    [InlineData("W./H.", "b2", false, false)]
    public void Obstacles_hide_and_units_too_are_in_the_way(string drawing, string to, bool isSeen, bool isEmpty)
    {
        using var board = new DrawnBoard(drawing);
        var (pathfinder, hero) = (board.Grid.Pathfinder, board.Hero);

        Assert.Equal(isSeen, pathfinder.HasLineOfSight(hero.Tile, board[to], hero.Id));
        Assert.Equal(isEmpty, pathfinder.IsDirectEmptyLine(hero.Tile, board[to], hero.Id));
    }

    private static TilePath Find(DrawnBoard board, string to, List<int>? candidates = null, bool avoidsDanger = false) =>
        board.Grid.Pathfinder.Pathfind(board.Hero.Tile, board[to], DrawnBoard.Step8.TileOffsetFromOrigin, 3, board.Hero.Id, candidates, avoidsDanger);
}
