/*
 * Fills in the machine's description whenever the page is enabled, and carries out its buttons.
 * The three ways to load a scene meet in Load, which takes a name and loads it only if the scene
 * module lists it; otherwise it logs a warning with the numbered list of scenes. A written number
 * passes through OnSceneNumber into sceneToLoadInt, from which LoadByNumber and ShowSceneNumber
 * take it.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>The console's page about the machine, with its buttons for preferences, downloads and scenes.</summary>
public sealed class MiscPage : Component
{
    /// <summary>
    /// Minus one stands for no number yet. LoadByNumber needs 0 or more, which is why OnSceneNumber
    /// shows its button only from 0 on.
    /// </summary>
    private int sceneToLoadInt = -1;

    public required Text Information { get; set; }

    public required Button StatsButton { get; set; }

    /// <summary>Lies outside the window, and stays when that is closed.</summary>
    public required FrameStatistics Statistics { get; set; }

    public required InputField SceneName { get; set; }

    public required InputField SceneNumber { get; set; }

    public required SceneObject LoadByNameButton { get; set; }

    public required SceneObject LoadByNumberButton { get; set; }

    /// <summary>None before the start-up is over.</summary>
    private static IReadOnlyList<SceneId> Scenes => GameEngine.IsInitialized ? GameEngine.Module<ISceneModule>().SceneIds : [];

    public void DeletePreferences()
    {
        Platform.Preferences.Clear();
        Platform.Preferences.Save();
    }

    public void ClearCache()
    {
        // Deleting a directory that does not exist would throw, and there is none before something
        // is cached or after an earlier press.
        if (Directory.Exists(AssetBundlePlugin.CacheDirectory))
        {
            Directory.Delete(AssetBundlePlugin.CacheDirectory, recursive: true);
        }
    }

    public void ToggleStats()
    {
        Statistics.IsShown = !Statistics.IsShown;
        StatsButton.Label?.Value = Statistics.IsShown ? "Hide Stats" : "Show Stats";
    }

    public void ReloadScene() => Load(Platform.Scenes.Active?.Name ?? "");

    public void LoadByName() => Load(SceneName.Value);

    /// <summary>
    /// A number past the end is handed on as a name, so that Load answers with its warning instead
    /// of an index error here: with four scenes, 7 becomes "7". Before the start-up is over the
    /// list is empty, and each number goes this way.
    /// </summary>
    public void LoadByNumber() => Load(sceneToLoadInt < Scenes.Count ? Scenes[sceneToLoadInt].Name : $"{sceneToLoadInt}");

    public void OnSceneName(string name) => LoadByNameButton.SetActive(name.Length > 0);

    public void OnSceneNumber(string text)
    {
        // Text that does not parse keeps the last good number: after "3", writing "3x" leaves 3
        // and the button as it was.
        sceneToLoadInt = int.TryParse(text, out var number) ? number : sceneToLoadInt;
        LoadByNumberButton.SetActive(sceneToLoadInt >= 0);
    }

    /// <summary>What is no number stays only while it is being written.</summary>
    public void ShowSceneNumber() => SceneNumber.Value = $"{sceneToLoadInt}";

    protected override void OnEnabled() => Information.Value = DeviceInformation.Of(Platform.Device);

    private void Load(string name)
    {
        if (Scenes.Contains(new SceneId(name)))
        {
            GameEngine.Module<ISceneModule>().LoadScene(new SceneId(name), LoadSceneMode.Single);
        }
        else
        {
            Platform.Log.Warning($"There is no scene {name}. The scenes are: {string.Join(", ", Scenes.Select(static (id, number) => $"{number} {id.Name}"))}");
        }
    }
}
