/*
 * Checks where tiles lie in the world, which flags they collect from pieces on and around them,
 * and how shapes and team flags depend on a direction or a player. The grid tests draw a small
 * board and ask its Grid; the pattern tests at the end need no match and work on offsets alone.
 */
using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Grid = Fennow.Game.Match.Board.Grid;

namespace Fennow.Game.Tests.Match.Board;

public sealed class GridTests
{
    /// <summary>
    /// The board is 5 by 4. The point (4.9, 3.9) lies in column 4 of row 3, so its tile is 3 * 5 +
    /// 4 = 19. On the flipped board tile i takes the place of 19 - i, which puts tile 0 at (4.5,
    /// 3.5).
    /// </summary>
    [Theory]
    [InlineData(false, 0.5f, 0.5f, 19)]
    [InlineData(true, 4.5f, 3.5f, 0)]
    public void A_flipped_board_lies_in_the_same_place_turned_about_its_middle(bool isFlipped, float firstX, float firstZ, int farRight)
    {
        using var board = new DrawnBoard("...../...../...../.....", isFlipped);
        var grid = board.Grid;

        Assert.Equal(new Vector3(firstX, 0.01f, firstZ), grid.IndexToWorld(0));
        Assert.Equal(farRight, grid.WorldToIndex(new Vector3(4.9f, 0, 3.9f)));
        // The borders join the centres of the corner tiles, hence a size of 4 by 3 and not 5 by 4.
        Assert.Equal(new Rect(0.5f, 0.5f, 4, 3), grid.GetBoardBorders());
        Assert.All(Enumerable.Range(0, 20), tile => Assert.Equal(tile, grid.WorldToIndex(grid.IndexToWorld(tile))));
        Assert.All([new(-0.1f, 0, 1), new(5.1f, 0, 1), new Vector3(1, 0, 4.1f)], point => Assert.Equal(Grid.OffBoard, grid.WorldToIndex(point)));
    }

    [Fact]
    public void A_tile_has_the_flags_of_its_pieces_and_keeps_its_guards()
    {
        using var board = new DrawnBoard("HG");
        var trap = board.Put('t', 0);
        Assert.Equal(EGridFlag.Unit_Team0 | EGridFlag.Trap_Team1 | EGridFlag.Guard_Team1, board.Grid.GetFlag(0));
        Assert.Equal([board.Hero.Id, trap.Id], board.Grid.GetEntitiesOnTile(0));

        board.Hero.Remove();
        Assert.Equal(EGridFlag.Trap_Team1 | EGridFlag.Guard_Team1, board.Grid.GetFlag(0));

        // The guard has range 1 and so marks a1 from b1; the mark has to go with it.
        board.PieceOn("b1").Remove();
        Assert.Equal(EGridFlag.Trap_Team1, board.Grid.GetFlag(0));
        Assert.Throws<InvalidOperationException>(() => board.Grid.GetEntityTile(board.Hero.Id));
        Assert.Throws<InvalidOperationException>(() => board.Grid.AddEntityToTile(1, trap.Id, EBoardOrientation.UP));
    }

    /// <summary>
    /// Facing right, the wall's offset (1, -1) turns into (-1, -1), so from b2 it covers a1 in
    /// place of c1. From c2 the second tile would lie beyond the edge and is dropped.
    /// </summary>
    [Theory]
    [InlineData("b2", EBoardOrientation.UP, "c1 b2")]
    [InlineData("b2", EBoardOrientation.RIGHT, "a1 b2")]
    [InlineData("c2", EBoardOrientation.UP, "c2")]
    public void A_blocker_covers_its_turned_shape_as_far_as_that_is_on_the_board(string origin, EBoardOrientation orientation, string expected)
    {
        using var board = new DrawnBoard(".../.../...");

        var wall = board.Put('W', board[origin], orientation);

        var covered = board.Grid.GetAllTileWithFlag(EGridFlag.Environment);
        Assert.Equal(expected, string.Join(' ', covered.Select(board.NameOf)));
        Assert.Equal(covered, board.Grid.GetTilePattern(wall.Tile, wall.Entity.DefinitionId, orientation).Select(static tile => (int)tile).Order());
    }

    /// <summary>
    /// The team in the flag does not decide: Unit_Team1 for an ally of player 1 comes back as
    /// Unit_Team0. The flag joined with Environment comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData(EGridFlag.Unit_Team1, EEntitySide.Ally, 1, EGridFlag.Unit_Team0)]
    [InlineData(EGridFlag.Guard_Team0, EEntitySide.Enemy, 1, EGridFlag.Guard_Team1)]
    [InlineData(EGridFlag.Trap_Team1, EEntitySide.Neutral, 2, EGridFlag.Trap_Team0)]
    [InlineData(EGridFlag.Unit_Team0 | EGridFlag.Environment, EEntitySide.Ally, 2, EGridFlag.Unit_Team0 | EGridFlag.Environment)]
    public void Both_clients_agree_on_the_teams(EGridFlag flag, EEntitySide side, int player, EGridFlag expected)
    {
        foreach (var isFlipped in new[] { false, true })
        {
            using var board = new DrawnBoard(".", isFlipped);
            Assert.Equal(expected, board.Grid.GetTeamFlag(flag, side, new PlayerId(player)));
        }
    }

    /// <summary>
    /// Diagonals turn by 45 degrees and round to whole tiles: (1, 3) facing UP_RIGHT gives about
    /// (2.83, 1.41) and so (3, 1).
    /// </summary>
    [Theory]
    [InlineData(EBoardOrientation.UP, 0, 1, 1, 3)]
    [InlineData(EBoardOrientation.RIGHT, 1, 0, 3, -1)]
    [InlineData(EBoardOrientation.DOWN, 0, -1, -1, -3)]
    [InlineData(EBoardOrientation.LEFT, -1, 0, -3, 1)]
    [InlineData(EBoardOrientation.UP_RIGHT, 1, 1, 3, 1)]
    [InlineData(EBoardOrientation.UP_LEFT, -1, 1, -1, 3)]
    [InlineData(EBoardOrientation.DOWN_LEFT, -1, -1, -3, -1)]
    [InlineData(EBoardOrientation.DOWN_RIGHT, 1, -1, 1, -3)]
    public void A_pattern_turns_to_face_a_direction(EBoardOrientation orientation, int x, int y, int farX, int farY)
    {
        var pattern = new GridPattern { TileOffsetFromOrigin = [new(0, 1), new(1, 3)] };

        Assert.Equal([new(x, y), new Point(farX, farY)], pattern.GetGridPattern(orientation));
        // For a diagonal the target is three tiles across but one up or down, which is closer to a
        // straight direction by angle and must still count as diagonal.
        Assert.Equal(orientation, GridPattern.GetOrientationFromRef(new Point(2, 2), new Point(2 + 3 * x, 2 + y)));
    }

    [Fact]
    public void A_shape_drawn_for_a_direction_replaces_the_turned_one()
    {
        var pattern = new GridPattern
        {
            TileOffsetFromOrigin = [new(0, 1), new(0, 2)],
            Variants = [new() { Orientation = EBoardOrientation.UP_LEFT, TileOffsetFromOrigin = [new(-1, 1), new(-2, 2)] }],
        };

        Assert.Equal([new(-1, 1), new Point(-2, 2)], pattern.GetGridPattern(EBoardOrientation.UP_LEFT));
        // No shape is drawn for UP_RIGHT, so the general one is turned; (0, 1) and (0, 2) round to
        // the same tile, and both entries stay.
        Assert.Equal([new(1, 1), new Point(1, 1)], pattern.GetGridPattern(EBoardOrientation.UP_RIGHT));
    }
}
