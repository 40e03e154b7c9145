using System.Collections;
using Fennow.Engine;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Sample;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Board;

public sealed class MapTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBuiltContent();
    private readonly SampleMatch match = new();

    public MapTests() => Run(match.Initialize());

    private static IMapModule Maps => GamePlayEngine.Module<IMapModule>();

    private Scenery Scenery => Assert.Single(game.Platform.Scenes.FindAll<Scenery>());

    [Theory]
    [InlineData("SunnyMeadow", "MapMeadow")]
    [InlineData("TwinTrees", "MapTwinTrees")]
    [InlineData("OldBridge", "MapRiver")]
    [InlineData("MoonGarden", "MapGarden")]
    [InlineData("FrostPass", "MapFrost")]
    [InlineData("FirstSteps", "MapFirstSteps")]
    public void Each_map_has_its_scene_and_shows_the_own_portal_at_the_left_to_both_players(string map, string scene)
    {
        foreach (var side in new[] { BoardSideId.Left, BoardSideId.Right })
        {
            Run(match.Begin(new MapId(map), side));

            Assert.Equal(scene, Scenery.Scene);
            Assert.Equal(0.5f, SampleMatch.Grid.IndexToWorld(Maps.GetPortalTileOf(match.Players)).X);
            var blockers = Maps.MapLayout.Tiles
                .Where(static tile => tile.Content[0].Id.Name is "RockDefinition" or "WaterDefinition" or "IceBlockDefinition")
                .Select(static tile => SampleMatch.Grid.IndexToWorld(tile.TileIndex));
            Assert.All(blockers, at => Assert.Contains(Scenery.Rows[^((int)at.Z + 1)][(int)at.X], "#WI"));
        }

        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void A_scene_stays_for_the_next_match_on_its_map_and_goes_for_another()
    {
        Begin("SunnyMeadow");
        var meadow = Scenery;
        game.Platform.Scenes.FindAll<MapController>()[0].ToggleScene(false);
        Assert.False(meadow.IsRunning);

        Begin("SunnyMeadow");
        Assert.Same(meadow, Scenery);

        Begin("FrostPass");
        Begin("Atlantis");
        Assert.Equal((false, "MapFrost", 7), (meadow.Exists, Scenery.Scene, Maps.MapLayout.Height));
        Assert.Contains("Atlantis", Assert.Single(game.Log, static entry => entry.Level == LogLevel.Error).Message);
    }

    [Fact]
    public void The_music_begins_with_each_match_and_only_later_changes_are_announced()
    {
        Begin("SunnyMeadow");
        Assert.Equal(["Music_Meadow_Day"], Heard());

        match.Clock.Begin(isDay: false);
        game.Run(frames: 150);
        Assert.Equal(["Music_Meadow_Night", "SFX_Voice_Announcer_Vivarirads"], Heard());

        game.Run(frames: 300);
        Begin("FrostPass");
        Assert.Equal(["Music_Frost_Night"], Heard());
    }

    public void Dispose() => game.Dispose();

    private void Begin(string map) => Run(match.Begin(new MapId(map), BoardSideId.Left));

    private void Run(IEnumerator procedure) => game.Run(until: game.Platform.Tasks.Start(procedure));

    private IEnumerable<string?> Heard() =>
        game.Platform.Sounds.Sources.Where(static source => source.Volume > 0).Select(static source => source.Get<SoundObject>()?.SoundId.Name).Order();
}
