using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Match.Sample;
using Fennow.Game.Match.Sample.Screen;
using Fennow.Game.Presentation.Board;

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

        for (var map = 0; map < 6; map++)
        {
            platform.Input.Post(new PointerMoved(Vector2.Zero));
            game.Run(frames: 10);
            var hero = platform.Scenes.FindAll<SamplePiece>().Single(static piece => piece.Figure.Model.StartsWith("vorira"));
            var goal = SampleMatch.Grid.IndexToWorld(hero.Tile) with { X = 1.5f };
            platform.Input.Post(new PointerMoved(platform.World.MainCamera!.WorldToScreen(goal with { X = 0.5f }).AsVector2()));
            game.Run();
            platform.Input.Post(new KeyPressed(Key.Right));
            game.Run();
            Assert.Single(platform.Scenes.FindAll<GridPathVisual>());

            platform.Input.Post(new KeyPressed(Key.Enter));
            game.Run(frames: 60);
            Assert.Equal(SampleMatch.Grid.WorldToIndex(goal), hero.Tile);

            view.OnDayNight();
            view.OnNextMap();
        }

        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Warning);
    }
}
