/*
 * Follows each configured scene through loading, loaded and unloading in one SceneInfo per id,
 * filled from the configurations at initialization. RunLoad asks for the bundle, builds the scene
 * and files the request under it; RunUnload only asks the engine to unload. The engine's Unloaded
 * event then clears the entry and releases the bundle, so scenes that were replaced take the same
 * path as those unloaded by request. LoadAndWait builds on these states and on the latest task in
 * Change to avoid starting a second load.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Core.Scenes;

/// <summary>Knows of each scene of the content whether it is there, and holds its bundle for as long as it is.</summary>
public sealed class SceneModule(AssetPath moduleConfigPath) : BaseModule(moduleConfigPath), ISceneModule
{
    private readonly SceneList scenes = GameEngine.Platform.Scenes;
    /// <summary>
    /// Requests whose scene is built. RunLoad adds them and OnSceneUnloaded takes them out and
    /// unloads them.
    /// </summary>
    private readonly Dictionary<Scene, ISceneRequest> requests = [];
    private readonly Dictionary<SceneId, SceneInfo> sceneLoadState = [];
    private SceneObject? backgroundSafeCamera;

    private enum ELoadState
    {
        None,
        Loading,
        Loaded,
        Unloading,
    }

    public override string Id => nameof(ISceneModule);

    public override long InitTimeout => -1;

    public IReadOnlyList<SceneId> SceneIds => [.. sceneLoadState.Keys];

    /// <summary>
    /// An id that is not in the database simply counts as not loaded here, while loading,
    /// activating or unloading it throws a KeyNotFoundException.
    /// </summary>
    public bool IsLoaded(SceneId sceneId) => sceneLoadState.GetValueOrDefault(sceneId)?.State == ELoadState.Loaded;

    public bool IsSceneLoading(SceneId sceneId) => sceneLoadState.GetValueOrDefault(sceneId)?.State == ELoadState.Loading;

    public FrameTask LoadScene(SceneId sceneId, LoadSceneMode loadSceneMode) => StartLoad(sceneLoadState[sceneId], loadSceneMode, isAtOnce: true);

    public FrameTask LoadSceneAsync(SceneId sceneId, LoadSceneMode loadSceneMode) => StartLoad(sceneLoadState[sceneId], loadSceneMode, isAtOnce: false);

    public void PreloadScene(SceneId sceneId) => LoadAndWaitForScene(sceneId);

    public void SetActive(SceneId sceneId) =>
        scenes.SetActive(sceneLoadState[sceneId].Scene ?? throw new InvalidOperationException($"The scene \"{sceneId}\" is not loaded."));

    public FrameTask Unload(SceneId sceneId)
    {
        var info = sceneLoadState[sceneId];
        return info.Change = StartCoroutine(RunUnload(info));
    }

    public FrameTask LoadAndWaitForScene(SceneId sceneId) => StartCoroutine(LoadAndWait(sceneId, sceneLoadState[sceneId]));

    public override void Dispose()
    {
        scenes.Unloaded -= OnSceneUnloaded;
        // The camera outlives scene changes, so no unload removes it.
        backgroundSafeCamera?.Destroy();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        // What an earlier attempt left.
        sceneLoadState.Clear();
        // The callback below cannot yield, so it hands the two paths out through these locals and
        // the iterator loads them one after the other.
        var (camera, lands) = ((AssetPath?)null, (AssetPath?)null);
        yield return LoadConfig<SceneModuleConfig>(config =>
        {
            Add(config);
            (camera, lands) = (config.BackgroundSafeCamera, config.Lands);
        });

        if (lands is not null)
        {
            yield return LoadAsset<SceneModuleConfig>(lands, Add);
        }

        if (camera is not null)
        {
            yield return LoadAsset<Template>(camera, template => backgroundSafeCamera = template.Build(GameEngine.Platform));
            backgroundSafeCamera?.SurviveSceneChanges();
        }

        // Comes last, so an attempt that throws earlier leaves no handler behind for the next one
        // to double.
        scenes.Unloaded += OnSceneUnloaded;
    }

    private void Add(SceneModuleConfig config)
    {
        // An id that stands twice ends the start: nobody could tell which scene it means.
        foreach (var (id, path) in config.SceneDatabase)
        {
            sceneLoadState.Add(id, new SceneInfo(path));
        }
    }

    private FrameTask StartLoad(SceneInfo info, LoadSceneMode mode, bool isAtOnce) => info.Change = StartCoroutine(RunLoad(info, mode, isAtOnce));

    /// <summary>What goes wrong ends the task, which logs it.</summary>
    private IEnumerator RunLoad(SceneInfo info, LoadSceneMode mode, bool isAtOnce)
    {
        ISceneRequest? request = null;
        // Set before the first yield: LoadAndWait looks at the state right after starting a load
        // and would otherwise end at once.
        info.State = ELoadState.Loading;
        try
        {
            request = AssetBundleModule.GetScene(info.Path);
            yield return request;
            if (isAtOnce)
            {
                request.LoadScene(mode);
            }
            else
            {
                yield return request.LoadSceneAsync(mode);
            }
        }
        finally
        {
            // Reached after success and failure alike. A built scene keeps its request until it is
            // unloaded; without one no event would ever release the request, so that happens here.
            if (request?.Scene is { } scene)
            {
                requests.Add(scene, request);
                info.Scene = scene;
            }
            else
            {
                request?.Unload();
            }

            // Goes by info.Scene, not by this request: if loading a scene again fails while the
            // earlier one is still there, the state returns to Loaded.
            info.State = info.Scene is null ? ELoadState.None : ELoadState.Loaded;
        }
    }

    private IEnumerator RunUnload(SceneInfo info)
    {
        // A scene that is on its way would come all the same.
        if (info.State == ELoadState.Loading)
        {
            // Change must still be the load here. This relies on StartCoroutine running the
            // procedure up to its first yield before Unload stores the new task in Change.
            yield return info.Change;
        }

        if (info.Scene is { } scene)
        {
            info.State = ELoadState.Unloading;
            yield return null;
            // The state stays Unloading until OnSceneUnloaded sets it to None.
            scenes.Unload(scene);
        }
    }

    /// <summary>
    /// Example: a load is running, an unload waits for it, and this is called. The state is
    /// Loading, then Loaded, then Unloading, but Change is the unload all along, so the first loop
    /// outlasts it; the state is then None and a new load starts. If that load fails, the state is
    /// None again and the wait ends without another try.
    /// </summary>
    private IEnumerator LoadAndWait(SceneId sceneId, SceneInfo info)
    {
        // An unload may still be waiting for the load before it.
        while (info.State == ELoadState.Unloading || info.Change is { IsOver: false })
        {
            yield return null;
        }

        if (info.State == ELoadState.None)
        {
            LoadSceneAsync(sceneId, LoadSceneMode.Additive);
        }

        while (info.State == ELoadState.Loading)
        {
            yield return null;
        }
    }

    /// <summary>Also hears of the scenes that another one, loaded on its own, has replaced.</summary>
    private void OnSceneUnloaded(Scene scene)
    {
        if (sceneLoadState.Values.FirstOrDefault(info => info.Scene == scene) is { } unloaded)
        {
            unloaded.Scene = null;
            // A scene can be loaded again while its former self goes away. Loading must then
            // stand, or those who wait would take the load for failed; RunLoad settles the state
            // at its end.
            unloaded.State = unloaded.State == ELoadState.Loading ? ELoadState.Loading : ELoadState.None;
        }

        // Looked up by scene, not by id: the entry may already point to a newer scene, and the old
        // one's bundle must still be released.
        if (requests.Remove(scene, out var request))
        {
            request.Unload();
        }
    }

    private sealed class SceneInfo(ScenePath path)
    {
        public ScenePath Path => path;

        public ELoadState State { get; set; }

        /// <summary>
        /// Set by RunLoad, and cleared only when the engine reports the unload.
        /// </summary>
        public Scene? Scene { get; set; }

        /// <summary>The latest load or unload.</summary>
        public FrameTask? Change { get; set; }
    }
}
