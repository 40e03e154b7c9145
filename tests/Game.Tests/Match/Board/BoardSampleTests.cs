/*
 * Plays through the board sample with built content: on each of six maps the pointer and a key
 * choose a goal, Enter sends the hero there, and day and night are switched before the next map.
 * The log is checked once at the end, so an error on any map fails the test.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Board;
using Fennow.Game.Samples.Matches;

namespace Fennow.Game.Tests.Match.Board;

public sealed class BoardSampleTests
{
    [Fact]
    public void On_every_map_the_hero_walks_where_the_keys_lead_the_arrow()
    {
        using var game = TestGame.WithBuiltContent();
        var platform = game.Platform;
        game.Run(until: platform.Tasks.Start(BoardSampleView.Show(platform)));
        var view = Assert.Single(platform.Scenes.FindAll<BoardSampleView>());
        var grid = GamePlayEngine.Module<IGridModule>();

        for (var map = 0; map < 6; map++)
        {
            platform.Input.Post(new PointerMoved(Vector2.Zero));
            game.Run(frames: 120);
            var hero = GamePlayEngine.Module<IPlayerModule>().LocalController.SelectedEntity;
            var goal = grid.IndexToWorld(grid.GetEntityTile(hero)) with { X = 1.5f };
            // Points at X 0.5, one tile short of the goal at 1.5, so that the Right key has to
            // lead the arrow the rest of the way.
            platform.Input.Post(new PointerMoved(platform.World.MainCamera!.WorldToScreen(goal with { X = 0.5f }).AsVector2()));
            game.Run();
            platform.Input.Post(new KeyPressed(Key.Right));
            game.Run();
            // Exactly one path may be shown, so an earlier one must be gone by now.
            Assert.Single(platform.Scenes.FindAll<GridPathVisual>());

            platform.Input.Post(new KeyPressed(Key.Enter));
            game.Run(frames: 180);
            Assert.Equal(grid.WorldToIndex(goal), grid.GetEntityTile(hero));

            view.OnDayNight();
            game.Run(frames: 60);
            view.OnNextMap();
        }

        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Error);
    }
}
