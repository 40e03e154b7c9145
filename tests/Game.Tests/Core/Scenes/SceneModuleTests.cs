/*
 * Tests how SceneModule loads, unloads and reports scenes, and how its start copes with broken
 * configurations. Most tests share a game whose bundles hold a scene configuration and two real
 * scenes; the constructor registers the module and starts the game. Tests about the start itself
 * make a second TestGame and drive ModuleInitilization by hand. Results are read on two sides,
 * from the scenes standing on the platform and from what the module believes is loaded, and the
 * two have to agree.
 */
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Core.Scenes;

public sealed class SceneModuleTests : IDisposable
{
    private static readonly SceneId menu = new("menu");
    private static readonly SceneId map = new("map");

    /// <summary>
    /// Two entries are made to fail: lost points to a scene that is missing among the existing
    /// ones, and far to a place where there is nothing at all.
    /// </summary>
    private readonly TestGame game = TestGame.WithBundles(
        ("config/Scenes.json", """
            {
              "sceneDatabase": [
                { "id": "menu", "scene": "scenes/Menu" },
                { "id": "map", "scene": "scenes/Map" },
                { "id": "lost", "scene": "scenes/Lost" },
                { "id": "far", "scene": "nowhere/Far" }
              ]
            }
            """),
        ("scenes/Menu.xml", "<Scene/>"),
        ("scenes/Map.xml", """<Scene><Object name="ground"/></Scene>"""));

    private readonly SceneModule scenes;

    public SceneModuleTests()
    {
        scenes = game.Add<ISceneModule, SceneModule>(new SceneModule(AssetPath.Of("config/Scenes")));
        game.Start();
    }

    /// <summary>
    /// Names the scenes that stand on the platform, so a scene loaded twice would appear twice.
    /// </summary>
    private string Standing => string.Join(' ', game.Platform.Scenes.All.Select(scene => scene.Name));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_scene_is_loaded_once_beside_the_others_and_again_after_its_unload()
    {
        game.Run(until: scenes.LoadScene(menu, LoadSceneMode.Single));
        scenes.PreloadScene(map);
        Assert.True(scenes.IsSceneLoading(map));
        // The preload is still under way here. Waiting for the same scene has to join that load,
        // or Map would stand twice.
        game.Run(until: scenes.LoadAndWaitForScene(map));
        scenes.SetActive(map);
        Assert.Equal(("Menu Map", "ground"), (Standing, game.Platform.Scenes.Active!.Roots[0].Name));

        scenes.Unload(map);
        // The module reports the scene as gone at once, although nothing has waited for the unload
        // to finish.
        Assert.False(scenes.IsLoaded(map));
        game.Run(until: scenes.LoadAndWaitForScene(map));
        Assert.Equal(("Menu Map", true), (Standing, scenes.IsLoaded(map)));

        scenes.Unload(map);
        // No frame runs between unload and preload, so the new load is asked for while the old
        // scene may still be leaving. The end must be one Map, loaded.
        scenes.PreloadScene(map);
        game.Run(frames: 10);
        Assert.Equal(("Menu Map", true), (Standing, scenes.IsLoaded(map)));
    }

    [Fact]
    public void A_scene_that_another_replaces_or_that_is_unloaded_on_its_way_is_not_loaded()
    {
        game.Run(until: scenes.LoadAndWaitForScene(map));
        game.Run(until: scenes.LoadSceneAsync(menu, LoadSceneMode.Single));
        // Map was never unloaded by a call. It went because Menu replaced it, and the module has
        // to notice that as well.
        Assert.Equal(("Menu", false), (Standing, scenes.IsLoaded(map)));

        scenes.PreloadScene(map);
        // The unload overtakes a load that has had no frame to finish, and the scene must not
        // appear afterwards.
        game.Run(until: scenes.Unload(map));
        Assert.Equal(("Menu", false), (Standing, scenes.IsLoaded(map)));
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("far")]
    public void A_load_that_fails_is_logged_holds_nothing_and_lets_its_waiter_go_on(string name)
    {
        var scene = new SceneId(name);
        // This returns only if the waiting task ends in spite of the failure.
        game.Run(until: scenes.LoadAndWaitForScene(scene));

        Assert.Equal((false, false), (scenes.IsLoaded(scene), scenes.IsSceneLoading(scene)));
        Assert.Single(game.Log);
        // Menu lies beside the lost scene. Its request is not complete at once, which tells that
        // the failed load left nothing open.
        Assert.False(GameEngine.AssetBundleModule.GetScene(ScenePath.Of("scenes/Menu")).Complete);
    }

    [Fact]
    public void A_start_that_broke_off_halfway_succeeds_when_it_is_tried_again()
    {
        using var retried = new TestGame();
        // Lands names an asset that does not exist yet, so the start fails although the first
        // configuration with Menu can be read.
        var config = new SceneModuleConfig { SceneDatabase = [new(menu, ScenePath.Of("scenes/Menu"))], Lands = new AssetPath("Lands", "test") };
        var module = retried.Add<ISceneModule, SceneModule>(new SceneModule(retried.Content.Add("Scenes", config)));
        var initialization = new ModuleInitilization([.. GameEngine.Modules]);
        retried.Run(until: initialization.Execute());
        Assert.True(initialization.HasError);

        retried.Content.Add("Lands", new SceneModuleConfig { SceneDatabase = [new(map, ScenePath.Of("scenes/Map"))] });
        retried.Run(until: initialization.Execute());

        Assert.False(initialization.HasError);
        // Menu is in the list once. Entries read by the failed start must not count as duplicates
        // in the retry, since a scene that stands twice ends a start.
        Assert.Equal([menu, map], module.SceneIds);
    }

    [Fact]
    public void A_scene_that_stands_twice_ends_the_start()
    {
        using var doubled = new TestGame();
        var entry = new SceneDatabaseEntry(menu, ScenePath.Of("scenes/Menu"));
        doubled.Add<ISceneModule, SceneModule>(new SceneModule(doubled.Content.Add("Scenes", new SceneModuleConfig { SceneDatabase = [entry, entry] })));
        var initialization = new ModuleInitilization([.. GameEngine.Modules]);

        doubled.Run(until: initialization.Execute());

        Assert.True(initialization.HasError);
    }

    [Fact]
    public void An_unknown_id_is_a_fault_of_the_caller()
    {
        var unknown = new SceneId("unknown");
        Assert.False(scenes.IsLoaded(unknown));
        // Asking about an unknown id is harmless, but loading it throws to the caller instead of
        // being logged like a failed load.
        Assert.Throws<KeyNotFoundException>(() => scenes.LoadScene(unknown, LoadSceneMode.Single));
    }
}
