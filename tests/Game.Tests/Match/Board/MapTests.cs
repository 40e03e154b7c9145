/*
 * Begins local matches on the built maps and checks what loading one brings along: scenery, the
 * place of the portal, and music. The constructor initializes the match, Begin starts it on a map,
 * and both go through Run, which keeps the game running until the procedure is over. A test may
 * call Begin repeatedly on one game, so what an earlier match leaves behind is part of what is
 * checked.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Board;

public sealed class MapTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBuiltContent();
    private readonly LocalMatch match = new(LocalMatch.First);

    public MapTests() => Run(match.Initialize());

    private static IMapModule Maps => GamePlayEngine.Module<IMapModule>();

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    /// <summary>
    /// Asserts that exactly one scenery exists, so each use also checks that no other scene is
    /// left.
    /// </summary>
    private Scenery Scenery => Assert.Single(game.Platform.Scenes.FindAll<Scenery>());

    [Fact]
    public void Each_map_lies_in_its_land_and_shows_the_own_portal_at_the_left_to_both_players()
    {
        foreach (var map in GameEngine.Module<IDatabasesModule>().Maps.Keys)
        {
            foreach (var side in new[] { BoardSideId.Left, BoardSideId.Right })
            {
                Begin(map.Name, side);

                Assert.Equal(Maps.MapLayout.SceneId.Name, Scenery.Scene);
                // 0.5 is the centre of the leftmost column, and it must come out for either side.
                Assert.Equal(0.5f, Grid.IndexToWorld(Maps.GetPortalTileOf(GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo())).X);
                var blockers = Maps.MapLayout.Tiles
                    .Where(static tile => tile.Content[0].Id.Name is "RockDefinition" or "WaterDefinition" or "IceBlockDefinition")
                    .Select(static tile => Grid.IndexToWorld(tile.TileIndex));
                // Rows runs from the far row to the near one, so the index counts from the end: a
                // blocker at Z 0.5 is looked up in the last row, one at Z 1.5 in the row before.
                Assert.All(blockers, at => Assert.Contains(Scenery.Rows[^((int)at.Z + 1)][(int)at.X], "#WI"));
            }
        }

        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void A_scene_stays_for_the_next_match_on_its_map_and_goes_for_another()
    {
        Begin("SunnyMeadow");
        var meadow = Scenery;
        // This stops the scene without unloading it, and the next Begin on the same map has to
        // come back to this very object.
        game.Platform.Scenes.FindAll<MapController>()[0].ToggleScene(false);
        Assert.False(meadow.IsRunning);

        Begin("SunnyMeadow");
        Assert.Same(meadow, Scenery);

        // As a lesson does for the next match, which may be played elsewhere.
        game.Run(until: GameEngine.Module<ISceneModule>().LoadAndWaitForScene(new SceneId("MapGarden")));
        Begin("FrostPass");
        // The load of this unknown map must log one error, with MapFrost still the scene
        // afterwards.
        game.Run(until: Maps.LoadMap(new MapId("Atlantis")));
        Assert.Equal((false, "MapFrost", 7), (meadow.Exists, Scenery.Scene, Maps.MapLayout.Height));
        Assert.Contains("Atlantis", Assert.Single(game.Log, static entry => entry.Level == LogLevel.Error).Message);
    }

    [Fact]
    public void The_music_begins_with_each_match_and_only_later_changes_are_announced()
    {
        Begin("SunnyMeadow");
        Assert.Equal(["Music_Meadow_Day"], Heard());

        // Step 8 brings the night. Heard skips sources at volume 0, so the day's track has to be
        // silent once the 150 frames are over.
        match.Room.SetDayStep(8);
        game.Run(frames: 150);
        Assert.Equal(["Music_Meadow_Night", "SFX_Voice_Announcer_Vivarirads"], Heard());

        game.Run(frames: 300);
        // A match that starts at night has seen no change, so the announcer must be absent.
        Begin("FrostPass", dayStep: 8);
        Assert.Equal(["Music_Frost_Night"], Heard());
    }

    public void Dispose() => game.Dispose();

    private void Begin(string map, BoardSideId? side = null, int dayStep = 0)
    {
        var hero = new EntityDefinitionId("VoriraDefinition");
        var (ours, theirs) = (LocalMatch.Player(LocalMatch.First, hero), LocalMatch.Player(LocalMatch.Second, hero));
        // Both sides are swapped together, so that the players do not end up on the same one.
        // Without a side they keep what LocalMatch.Player gave them.
        if (side == BoardSideId.Right)
        {
            (ours.boardSide, theirs.boardSide) = (theirs.boardSide, ours.boardSide);
        }

        Run(match.Begin(new MapId(map), [ours, theirs], dayStep));
    }

    private void Run(IEnumerator procedure) => game.Run(until: game.Platform.Tasks.Start(procedure));

    /// <summary>The music and the announcer, without the air of the place.</summary>
    private IEnumerable<string?> Heard() => game.Platform.Sounds.Sources.Where(static source => source.Volume > 0)
        .Select(static source => source.Get<SoundObject>()?.SoundId.Name).Where(static name => name?.StartsWith("Ambiance", StringComparison.Ordinal) != true).Order();
}
