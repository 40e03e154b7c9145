/*
 * Checks what is drawn over the board for zones, guards and paths by reading the meshes and
 * renderers back. Each test lays out a DrawnBoard from dots, has its highlights show some tiles,
 * and compares the result with a short text or list. Middles splits a mesh into squares: the
 * position of a square tells its tile, and its texture coordinates tell which cell or piece it
 * shows.
 */
using System.Numerics;
using Fennow.Engine.World;
using Fennow.Game.Presentation.Board;
using Fennow.Game.Tests.Match.Board;

namespace Fennow.Game.Tests.Presentation;

public sealed class BoardHighlightTests
{
    /// <summary>A tile's quarters come top left, top right, bottom left, bottom right; each is written as its cell's column and row.</summary>
    [Theory]
    [InlineData("a1", false, "03 13 02 12")]
    [InlineData("a1 b1 a1", false, "03 21 02 01, 21 13 01 12")]
    [InlineData("a1 b1", true, "21 13 01 12, 03 21 02 01")]
    [InlineData("a1 b1 a2", false, "11 22 02 01, 21 13 01 12, 03 13 11 31")]
    [InlineData("a1 b1 a2 b2", false, "11 00 02 01, 00 31 01 12, 03 21 11 00, 21 13 00 31")]
    public void A_zone_is_outlined_as_the_player_sees_it(string tiles, bool isFlipped, string expected)
    {
        using var board = new DrawnBoard("../..", isFlipped);

        var mesh = board.Grid.GridHighlight!.HighlightZone(board.Read(tiles).Tiles, EGridHighlightType.MoveRange).MeshFilter.Mesh!;

        // The texture counts as four by four cells. A middle at (0.125, 0.875) becomes 0.5 and
        // 3.5, which is cut to "03"; middles lie well inside a cell, so the cut is steady.
        var cells = Middles(mesh).Select(static square => $"{(int)(square.Uv.X * 4)}{(int)(square.Uv.Y * 4)}");
        // Four squares make one tile. In "a1 b1 a1" the repeated tile is drawn once, so two groups
        // come out.
        Assert.Equal(expected, string.Join(", ", cells.Chunk(4).Select(static tile => string.Join(' ', tile))));
    }

    [Fact]
    public void Zones_are_drawn_in_the_order_of_their_showing_and_all_goes_when_it_is_removed()
    {
        using var board = new DrawnBoard("...");
        // The renderers that the board has from the start are noted, so that Shown can leave them
        // out.
        var (highlight, before) = (board.Grid.GridHighlight!, board.Game.Platform.World.Renderers.ToArray());
        // Reversed, so that the order of showing differs from that of the enumeration. ToList
        // shows each zone just once; a lazy query would show them again at each pass.
        var zones = Enum.GetValues<EGridHighlightType>().Reverse().Select(type => highlight.HighlightZone([0], type)).ToList();
        highlight.DisplayGuardStoppers([0, 1]);
        board.Grid.GridPathHighlight!.ShowPath(board.Read("a1 b1"));
        board.Game.Run();
        // Each zone has two renderers, its tile marks and its outline; the other five come from
        // the guard stoppers and the path.
        Assert.Equal((2 * zones.Count) + 2 + 3, Shown().Length);

        highlight.RemoveHighlightedZone(zones[1]);
        // Removing a zone that is already gone must change nothing.
        highlight.RemoveHighlightedZone(zones[1]);
        zones.RemoveAt(1);
        highlight.RemoveGuardStoppers();
        // A path of a single tile has no step to point along, so no arrow may remain.
        board.Grid.GridPathHighlight!.ShowPath(board.Read("a1"));
        board.Game.Run();

        // All tile marks come before all outlines, and within each group the zones keep the order
        // in which they were shown.
        Assert.Equal([.. zones.Select(static zone => zone.TileMarks), .. zones.Select(static zone => zone.MeshFilter)], Shown());

        Renderer[] Shown() => [.. board.Game.Platform.World.Renderers.Except(before).OrderBy(static renderer => renderer.Order)];
    }

    [Fact]
    public void A_tile_has_the_mark_of_its_latest_zone_and_a_guards_only_where_no_other_lies()
    {
        using var board = new DrawnBoard("....");
        var highlight = board.Grid.GridHighlight!;
        var range = highlight.HighlightZone([0, 1, 2], EGridHighlightType.MoveRange);
        var hit = highlight.HighlightZone([1], EGridHighlightType.AttackZone);
        var guarded = highlight.HighlightZone([2, 3], EGridHighlightType.GuardZone);
        // b1 goes to the attack, which came after the range. c1 stays with the range although the
        // guard zone came later, so only d1 is left to the guard.
        Assert.Equal(["a1 c1", "b1", "d1"], [Marked(range), Marked(hit), Marked(guarded)]);

        highlight.RemoveHighlightedZone(range);
        // With the range gone nothing else lies on c1, and the guard's mark appears there.
        Assert.Equal("c1 d1", Marked(guarded));

        string Marked(GridZoneHighlight zone) => string.Join(' ', Middles(zone.TileMarks.Mesh!).Select(square => board.NameOf(board.Grid.WorldToIndex(square.At))));
    }

    /// <summary>Each square as the tile that it lies on and the directions that its piece joins, or the corner that it patches.</summary>
    [Theory]
    [InlineData("a1 b1 c1", false, "a1 RIGHT, CENTER; b1 RIGHT, LEFT; c1 LEFT, CENTER")]
    [InlineData("a1 a2 b2", false, "a1 TOP, CENTER; a2 RIGHT, BOTTOM; b2 LEFT, CENTER")]
    [InlineData("a1 b1 a1", false, "a1 RIGHT, CENTER; b1 LEFT, CENTER; a1 RIGHT, CENTER")]
    [InlineData("a1 b2", false, "a1 TOP_RIGHT, CENTER; b2 BOTTOM_LEFT, CENTER; b1 TOP_LEFT; a2 BOTTOM_RIGHT")]
    [InlineData("a2 b1", false, "a2 BOTTOM_RIGHT, CENTER; b1 TOP_LEFT, CENTER; a1 TOP_RIGHT; b2 BOTTOM_LEFT")]
    [InlineData("a1 b2", true, "a1 BOTTOM_LEFT, CENTER; b2 TOP_RIGHT, CENTER; b1 BOTTOM_RIGHT; a2 TOP_LEFT")]
    public void An_arrow_joins_its_tiles_and_points_along_its_last_step(string tiles, bool isFlipped, string expected)
    {
        using var board = new DrawnBoard(".../...", isFlipped);
        var path = board.Read(tiles);

        board.Grid.GridPathHighlight!.ShowPath(path);

        var arrow = Assert.Single(board.Game.Platform.Scenes.FindAll<GridPathVisual>());
        // A diagonal step needs two extra squares: from a1 to b2 the arrow crosses the corner
        // where b1 and a2 meet, and each of these is patched there. Unlike in a zone, a tile that
        // is passed twice is drawn twice.
        var squares = Middles(arrow.MeshFilter.Mesh!).Select(square => $"{board.NameOf(board.Grid.WorldToIndex(square.At))} {PieceAt(square.Uv)}");
        Assert.Equal(expected, string.Join("; ", squares));
        var (head, end) = (arrow.Object.Children[^1].Transform, board.Grid.IndexToWorld(path.End));
        Assert.Equal(path.End, board.Grid.WorldToIndex(head.Position));
        // The head must point from the last tile but one to the end, so each path here needs at
        // least two tiles.
        Assert.Equal(0, Rotations.Angle(head.Forward, end - board.Grid.IndexToWorld(path.Tiles[^2])), tolerance: 0.1);

        // Whole pieces are tried first, then the corner patches. Coordinates that fit two pieces,
        // or nothing at all, throw and fail the test.
        static EPathTileDirection PieceAt(Vector2 uv) =>
            PathTexture.AvailableTiles.SingleOrDefault(piece => piece.Uvs.Contains(uv))?.Directions
            ?? PathTexture.Patches.Single(patch => patch.Uvs.Contains(uv)).Corner;
    }

    /// <summary>The first two vertices of a square are opposite corners.</summary>
    private static IEnumerable<(Vector3 At, Vector2 Uv)> Middles(Mesh mesh) =>
        Enumerable.Range(0, mesh.Vertices.Length / 6)
            .Select(i => ((mesh.Vertices[6 * i] + mesh.Vertices[6 * i + 1]) / 2, (mesh.Uvs[6 * i] + mesh.Uvs[6 * i + 1]) / 2));
}
