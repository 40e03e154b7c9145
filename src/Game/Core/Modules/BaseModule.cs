using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Core.Time;
using Fennow.Game.Services.Analytics;

namespace Fennow.Game.Core.Modules;

/// <summary>
/// The base of the game's services. A module names in its constructor the interfaces that it needs, and makes itself
/// ready in <see cref="Initialize_Internal"/>; there it may rely on all of them.
/// </summary>
public abstract class BaseModule : IBaseModule
{
    private readonly List<IRequest> managedRequests = [];
    private readonly List<string> depedencies = [];
    private FrameTask? attempt;
    private FrameTask? initialization;

    protected BaseModule(AssetPath? moduleConfigPath = null)
    {
        ModuleConfigPath = moduleConfigPath;
        AssetBundleModule = GameEngine.AssetBundleModule;
        CoroutineRunner = GameEngine.CoroutineRunner;
        CoroutineStopper = GameEngine.CoroutineStopper;
        AddDepedency<IAssetBundleModule>();

        // The game registers it before all others, which may therefore track events from their start on.
        if (GameEngine.HasModule<IAnalyticsModule>())
        {
            AddDepedency<IAnalyticsModule>();
        }
    }

    /// <summary>The short name of the interface under which the module is registered.</summary>
    public abstract string Id { get; }

    public string[] Depedencies => [.. depedencies];

    public virtual float Weight => 0;

    public virtual long InitTimeout => 15000;

    public ModuleInitilizationException? InitilizationError { get; protected set; }

    public bool HasInitilizationError => InitilizationError is not null;

    public long InitBeginTime { get; private set; }

    public long InitEndTime { get; private set; }

    public bool InitComplete { get; private set; }

    public bool InitSuccess { get; private set; }

    protected AssetPath? ModuleConfigPath { get; }

    protected IAssetBundleModule AssetBundleModule { get; }

    protected IAnalyticsModule Analytics => field ??= GameEngine.Module<IAnalyticsModule>();

    protected CoroutineRunner CoroutineRunner { get; init; }

    protected CoroutineStopper CoroutineStopper { get; }

    public FrameTask? Initialize()
    {
        InitilizationError = null;
        StopAttempt();
        attempt = StartCoroutine(Attempt());
        return attempt;
    }

    /// <summary>Takes the attempt for failed, whatever it is waiting for.</summary>
    public virtual void ForceKillInitialize()
    {
        InitilizationError = new ModuleInitilizationException(1, null);
        GameEngine.Platform.Log.Info("Force killing " + GetType().Name);
        StopAttempt();
    }

    public void ResetError() => InitilizationError = null;

    public virtual void Dispose()
    {
        foreach (var request in managedRequests)
        {
            request.Unload();
        }

        managedRequests.Clear();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Makes the module ready. It fails by an error that it throws, or by recording one in
    /// <see cref="InitilizationError"/> and ending; the player is then offered a retry, which runs it again.
    /// </summary>
    protected abstract IEnumerator Initialize_Internal();

    /// <summary>Names an interface whose module has to be ready before this one begins.</summary>
    protected void AddDepedency<T>()
        where T : class
    {
        if (!depedencies.Contains(typeof(T).Name))
        {
            depedencies.Add(typeof(T).Name);
        }
    }

    /// <summary>Leaves a request to be given back when the module is disposed of.</summary>
    protected void AddManagedRequest(IRequest request) => managedRequests.Add(request);

    protected FrameTask StartCoroutine(IEnumerator procedure) => CoroutineRunner(procedure);

    protected void StopCoroutine(FrameTask task) => CoroutineStopper(task);

    /// <summary>
    /// Yield it in <see cref="Initialize_Internal"/> to load the module's own configuration; without it the
    /// initialisation fails there.
    /// </summary>
    protected IEnumerator LoadConfig<T>(Action<T> use)
        where T : class => LoadAsset(ModuleConfigPath, use);

    /// <summary>As <see cref="LoadConfig{T}"/>, for any other asset that the module cannot do without.</summary>
    protected IEnumerator LoadAsset<T>(AssetPath? path, Action<T> use)
        where T : class
    {
        var request = AssetBundleModule.GetAsset<T>(path);
        AddManagedRequest(request);
        yield return request;
        if (request.Asset is { } asset)
        {
            use(asset);
            yield break;
        }

        // Given back, so that a retry loads it anew.
        var error = request.Error;
        request.Unload();
        throw new InvalidOperationException($"{GetType().Name} cannot start without {typeof(T).Name} at {path}.", error);
    }

    private IEnumerator Attempt()
    {
        InitComplete = false;
        InitBeginTime = TimeUtil.Epoch;
        initialization = StartCoroutine(Initialize_Internal());
        yield return initialization;

        if (initialization.State != FrameTaskState.Completed)
        {
            InitilizationError ??= new ModuleInitilizationException(1, initialization.Error);
        }

        InitEndTime = TimeUtil.Epoch;
        InitComplete = true;
        InitSuccess = !HasInitilizationError;
    }

    private void StopAttempt()
    {
        // The outer one first: it must not take note of the other's end.
        foreach (var task in new[] { attempt, initialization })
        {
            if (task is not null)
            {
                StopCoroutine(task);
            }
        }
    }
}
