/*
 * Checks that the board can be seen and reached in frames of different shapes, by asking where
 * tiles, heads and life bars lie and what covers those places. The first test fills the corners of
 * a map with units and resizes one match through all frames; the second brings up the words for
 * turn and night and compares them with the tiles. Both build their HudFixture before they use
 * Grid, which asks the running match through a static call.
 */
using System.Numerics;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Match.Hud;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Presentation;

public sealed class BoardFramingTests
{
    /// <summary>
    /// Where the frame is not wide, only columns 0 to 8 are checked, so a board of twelve may run
    /// out of it. The same number decides which least tile width applies.
    /// </summary>
    private const int ColumnsOfUprightFrame = 9;

    /// <summary>Sizes of the frame, and the least width of a tile in it. Only the first lessons have a board of twelve columns.</summary>
    private static readonly (int Width, int Height, float Tile, float TileOfTwelve)[] frames =
    [
        (540, 960, 56, 56), (810, 1080, 70, 70), (1000, 1000, 66, 66), (1440, 1080, 120, 108), (1366, 768, 80, 80), (1920, 1080, 115, 115), (2560, 1080, 115, 115),
    ];

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    [ParallelTheory]
    [InlineData("SunnyMeadow")]
    [InlineData("TwinTrees")]
    [InlineData("OldBridge")]
    [InlineData("MoonGarden")]
    [InlineData("FrostPass")]
    [InlineData("FirstSteps")]
    public void Every_tile_head_and_life_bar_is_seen_whole_and_large_in_a_frame_of_any_shape(string map)
    {
        using var hud = new HudFixture(setup => setup with { Map = new MapId(map) });
        // The borders span one less than the number of tiles each way: a size of 8 by 4 means nine
        // columns and five rows.
        var (screen, board) = (hud.Game.Platform.Screen, Grid.GetBoardBorders().Size + Vector2.One);
        var (columns, rows) = ((int)board.X, (int)board.Y);
        Point[] corners = [new(0, 0), new(0, rows - 1), new(columns - 1, 0), new(columns - 1, rows - 1)];
        foreach (var corner in corners)
        {
            // In the far row the one with the tallest hat.
            var unit = corner.y == 0 ? "MadGnomeDefinition" : "RodezuzuDefinition";
            hud.Practice.Match.Spawn(new EntityDefinitionId(unit), LocalMatch.Second, PracticeMatch.TileAt(corner));
        }

        hud.Game.Await(hud.Practice.UntilAtRest());
        hud.Game.Run(seconds: 3);
        foreach (var (width, height, tile, tileOfTwelve) in frames)
        {
            screen.Resize(width, height);
            hud.Game.Run(seconds: 0.1);

            var seenColumns = screen.IsWide ? columns : ColumnsOfUprightFrame;
            // The distance between two neighbours in the last row stands for the width of a tile,
            // and the life bars are measured against it below.
            var farTile = hud.PlaceOf(new Point(1, rows - 1)).X - hud.PlaceOf(new Point(0, rows - 1)).X;
            Assert.True(farTile >= (columns > ColumnsOfUprightFrame ? tileOfTwelve : tile), $"{map} in {width}x{height} has tiles of {farTile}.");
            for (var i = 0; i < seenColumns * rows; i++)
            {
                // The index runs along the rows: with nine columns, 10 is column 1 in row 1.
                AssertFree(hud.PlaceOf(new Point(i % seenColumns, i / seenColumns)), "tile");
            }

            // On a board of twelve in an upright frame, the corners in column 11 drop out and the
            // two in column 0 remain.
            foreach (var corner in corners.Where(corner => corner.x < seenColumns))
            {
                AssertFree(TopOf(hud, corner), $"head on {corner.x}, {corner.y}");
                var bar = hud.BarOver(corner).Health.Area.Bounds;
                AssertFree(bar.Min, "life bar");
                AssertFree(bar.Max, "life bar");
                // For a tile 100 wide, the bar must be 65 to 80 wide.
                Assert.InRange(bar.Width / farTile, 0.65f, 0.8f);
            }

            void AssertFree(Vector2 place, string what)
            {
                // A place can be covered by a graphic that the pointer finds, or by a text that it
                // does not find. Texts inside a life bar are left out, as they belong to what is
                // being checked.
                var covers = hud.Game.Platform.Interface.Pointer.FindGraphic(place) ?? Readability.TextsOf(hud.View.Object)
                    .Find(text => text.Object.GetInParents<LifeBar>() is null && text.Area.Contains(place));
                Assert.True(
                    covers is null && place is { X: >= 0, Y: >= 0 } && place.X <= width && place.Y <= height,
                    $"{map} in {width}x{height}: the {what} at {place} lies {(covers is null ? "outside" : $"under {covers.Object.Name}")}.");
            }
        }
    }

    [ParallelTheory]
    [InlineData(540, 960)]
    [InlineData(1440, 1080)]
    [InlineData(1920, 1080)]
    public void The_words_that_announce_turn_and_night_lie_on_no_tile(int width, int height)
    {
        // Starts one step before the middle of the day, so that the next turn announces the night
        // together with the turn.
        using var hud = new HudFixture(setup => setup with { DayStep = (LocalRoom.DayLength / 2) - 1 });
        hud.Game.Platform.Screen.Resize(width, height);
        hud.Practice.NextTurn();
        // Both texts must be active at the same moment, or the comparison below would say nothing
        // about one of them.
        hud.Game.RunUntil(() => hud.View.DayClock.ChangeTxt.Object.IsActive && hud.View.CharacterTurns.TurnBannerTxt.Object.IsActive);
        hud.Game.Run(seconds: 0.3);

        var size = Grid.GetBoardBorders().Size + Vector2.One;
        var tiles = Enumerable.Range(0, (int)(size.X * size.Y)).Select(index => hud.PlaceOf(new Point(index % (int)size.X, index / (int)size.X)));
        Assert.DoesNotContain(tiles, tile => hud.View.DayClock.ChangeTxt.Area.Contains(tile) || hud.View.CharacterTurns.TurnBannerTxt.Area.Contains(tile));
    }

    /// <summary>The highest point at which a click still means whoever stands there.</summary>
    private static Vector2 TopOf(HudFixture hud, Point tile)
    {
        var place = hud.PlaceOf(tile);
        // The tile must hold an entity, since the last one on it is taken; an empty tile would
        // throw.
        var unit = GamePlayEngine.Module<IEntityModule>().GetEntityInstance(Grid.GetEntitiesOnTile(PracticeMatch.TileAt(tile))[^1])!.Visual;
        // Moves on by one unit until the pointer would hit nothing or somebody else. If the first
        // step already misses, the tile's own place is returned.
        while (hud.Game.Platform.Interface.Pointer.FindInWorld!(place + Vector2.UnitY) is { } hit && hit.Target.GetInParents<EntityVisual>() == unit)
        {
            place += Vector2.UnitY;
        }

        return place;
    }
}
