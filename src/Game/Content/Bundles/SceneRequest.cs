/*
 * Waits, one MoveNext at a time, until the bundle is loaded, and builds nothing by itself:
 * LoadScene or LoadSceneAsync does that afterwards. Unload takes down an additive scene and gives
 * back the references on the bundle and its dependencies. Those must have been taken before the
 * request was made, for nothing here takes them.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;

namespace Fennow.Game.Content.Bundles;

/// <summary>Holds the bundle of a scene, and builds the scene when told to.</summary>
public sealed class SceneRequest(Platform platform, IScenePath scenePath, IAssetBundleInstance assetBundle) : ISceneRequest
{
    private bool sceneIsLoadedAdditive;

    public event Action? Ready;

    public bool Complete { get; private set; }

    public bool Unloaded { get; private set; }

    public IScenePath ScenePath => scenePath;

    public Scene? Scene { get; private set; }

    public Exception? Error => assetBundle.Error;

    public object? Current => null;

    public bool MoveNext()
    {
        if (Complete || Unloaded)
        {
            return false;
        }

        if (!assetBundle.IsLoaded)
        {
            return true;
        }

        // A failed load ends here too, with Error set; LoadScene then finds no template and
        // throws.
        Complete = true;
        Ready?.Invoke();
        return false;
    }

    public void Reset()
    {
    }

    public void LoadScene(LoadSceneMode loadSceneMode)
    {
        var template = assetBundle.GetAsset<Template>(scenePath.SceneName)
            ?? throw new FileNotFoundException($"There is no usable scene at \"{scenePath}\".", Error);
        sceneIsLoadedAdditive = loadSceneMode == LoadSceneMode.Additive;
        // The template is looked up by its whole name, but the scene is called after the last
        // part: "arena/Night" gives "Night".
        Scene = platform.Scenes.Load(scenePath.SceneName.Split('/')[^1], template, sceneIsLoadedAdditive);
    }

    public IEnumerator LoadSceneAsync(LoadSceneMode loadSceneMode)
    {
        yield return null;
        LoadScene(loadSceneMode);
    }

    public void Unload()
    {
        // A second call must not give the references back twice.
        if (Unloaded)
        {
            return;
        }

        Complete = false;
        Unloaded = true;
        if (sceneIsLoadedAdditive && Scene is not null)
        {
            platform.Scenes.Unload(Scene);
        }

        assetBundle.UnloadAssetBundleAndDependencies();
    }
}
