using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Sample;

namespace Fennow.Game.Tests.Match.Board;

/// <summary>The boards here are one row, so the journal's tile 0 is a1, 1 is b1.</summary>
public sealed class BoardSystemTests
{
    private const string SetsOut = "statuses, voice move, set out, ";

    [Theory]
    [InlineData("H...", "a1 b1 c1 d1", "d1", SetsOut + "leave 0, enter 1, leave 1, enter 2, leave 2, end on 3, rest, player 1 reports 3")]
    [InlineData("H...", "a1 b1! c1 d1", "b1", SetsOut + "leave 0, end on 1, rest, player 1 reports 1")]
    [InlineData("Fe#.", "a1 b1! c1 d1", "d1", SetsOut + "leave 0, end on 3, rest, player 1 reports 3")]
    [InlineData("F.e#", "a1 b1 c1 d1", "b1", SetsOut + "leave 0, end on 1, rest, player 1 reports 1")]
    [InlineData("Pe", "a1 b1", "a1", "statuses")]
    [InlineData("H.", "a1", "a1", "")]
    public void A_move_goes_step_by_step_to_a_free_tile_and_is_reported_once(string drawing, string path, string end, string journal)
    {
        using var board = new DrawnBoard(drawing);

        Move(board, board.Hero, path);

        Assert.Equal((end, journal), (board.NameOf(board.Hero.Tile), board.Journal));
        Assert.Equal(board.Grid.IndexToWorld(board[end]) with { Y = 0 }, board.Hero.Transform.Position);
    }

    [Theory]
    [InlineData("H...", false, "b1", 1)]
    [InlineData("Pe..", false, "c1", 2)]
    [InlineData("H...", true, "b1", 3)]
    public void Who_is_held_fast_on_the_way_reports_where_it_stands_and_who_dies_the_end_of_its_path(string drawing, bool dies, string end, int reported)
    {
        using var board = new DrawnBoard(drawing);
        board.Match.Pieces.TileEffect = piece => After(() => (piece.IsDead, piece.IsRooted) = (dies, !dies));

        Move(board, board.Hero, "a1 b1 c1 d1");

        Assert.Equal(end, board.NameOf(board.Hero.Tile));
        Assert.EndsWith($"rest, player 1 reports {reported}", board.Journal);
    }

    [Fact]
    public void A_flyer_lands_once_also_where_the_tile_does_something()
    {
        using var board = new DrawnBoard("F..");
        board.Match.Pieces.TileEffect = _ => After(() => board.Match.Journal.Note("effect"));

        Move(board, board.Hero, "a1 b1 c1");

        Assert.EndsWith("end on 2, rest, effect, player 1 reports 2", board.Journal);
    }

    [Fact]
    public void The_camera_follows_the_opponents_unit_and_the_local_player_reports_for_it()
    {
        using var board = new DrawnBoard("e.");

        Move(board, board.PieceOn("a1"), "a1 b1");

        Assert.Equal("statuses, camera follows, voice move, set out, leave 0, end on 1, rest, player 1 reports 1, camera lets go", board.Journal);
    }

    [Theory]
    [InlineData("H..", "a1 b1 c1", 2, "c1", "statuses, leave 0, enter 1, player 1 reports 2, leave 1, end on 2, rest, player 1 reports 2")]
    [InlineData("H.e", "a1 b1 c1!", 3, "b1", "statuses, leave 0, end on 1, rest, player 1 reports 1")]
    [InlineData("F.#.", "a1 b1 c1 d1", 2, "b1", "statuses, leave 0, end on 1, rest, player 1 reports 1")]
    [InlineData("Fe.", "a1 b1 c1", 2, "a1", "")]
    [InlineData("Ht.", "a1 b1! c1", 2, "a1", "")]
    [InlineData("H.", "a1 b1", 3, "a1", "")]
    public void A_shove_ends_before_a_taken_tile_and_reports_its_end_at_each_step(string drawing, string path, int minimum, string end, string journal)
    {
        using var board = new DrawnBoard(drawing);

        board.Game.Run(until: BoardSystem<ShoveEntityBoardSystem>().Shove(board.Hero.Id, board.Read(path), minimum));

        Assert.Equal((end, journal), (board.NameOf(board.Hero.Tile), board.Journal));
    }

    [Theory]
    [InlineData("rooted", "d1", 3)]
    [InlineData("anchored", "b1", 1)]
    [InlineData("dead", "b1", 3)]
    public void A_shove_that_is_stopped_on_the_way_reports_as_a_move_does_but_roots_do_not_stop_it(string fate, string end, int reported)
    {
        using var board = new DrawnBoard("H...");
        board.Match.Pieces.TileEffect = piece =>
            After(() => (piece.IsRooted, piece.IsAnchored, piece.IsDead) = (fate == "rooted", fate == "anchored", fate == "dead"));

        board.Game.Run(until: BoardSystem<ShoveEntityBoardSystem>().Shove(board.Hero.Id, board.Read("a1 b1 c1 d1"), 2));

        Assert.Equal(end, board.NameOf(board.Hero.Tile));
        Assert.EndsWith($"rest, player 1 reports {reported}", board.Journal);
    }

    [Theory]
    [InlineData(true, "statuses, leave 0, end on 2, player 1 reports 2")]
    [InlineData(false, "statuses, leave 0, player 1 reports 2")]
    public void A_teleport_sets_off_the_tile_only_when_asked(bool triggers, string journal)
    {
        using var board = new DrawnBoard("H#.");

        board.Game.Run(until: BoardSystem<TeleportEntityBoardSystem>().Teleport(board.Hero.Id, 2, triggers));

        Assert.Equal((2, journal), (board.Hero.Tile, board.Journal));
    }

    [Theory]
    [InlineData(false, "statuses, statuses, rest, statuses, leave 0, end on 1, rest, player 1 reports 1")]
    [InlineData(true, "statuses, statuses, rest, statuses, rest")]
    public void Who_is_held_fast_can_only_be_shoved_and_the_dead_not_even_that(bool isDead, string journal)
    {
        using var board = new DrawnBoard("H.");
        (board.Hero.IsDead, board.Hero.IsRooted) = (isDead, !isDead);

        Move(board, board.Hero, "a1 b1");
        board.Game.Run(until: BoardSystem<TeleportEntityBoardSystem>().Teleport(board.Hero.Id, 1, triggerOnTileEnter: true));
        board.Game.Run(until: BoardSystem<ShoveEntityBoardSystem>().Shove(board.Hero.Id, board.Read("a1 b1"), 2));

        Assert.Equal(journal, board.Journal);
    }

    private static T BoardSystem<T>()
        where T : EntityBoardSystem => GamePlayEngine.Module<IBoardModule>().BoardSystem<T>();

    private static void Move(DrawnBoard board, SamplePiece piece, string path) =>
        board.Game.Run(until: BoardSystem<MoveEntityBoardSystem>().Move(piece.Id, board.Read(path)));

    private static IEnumerator After(Action effect)
    {
        yield return new WaitForSeconds(0.1f);
        effect();
    }
}
