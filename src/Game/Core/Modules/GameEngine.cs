using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Core.Texts;
using Fennow.Game.StartUp;

namespace Fennow.Game.Core.Modules;

/// <summary>
/// Where every part of the game finds the services of the others, by their interfaces. There is one for the
/// process; creating another one replaces it.
/// </summary>
public sealed class GameEngine : IDisposable
{
    private static Platform? platform;
    private static OrderedDictionary<Type, IBaseModule>? modules;
    private static SceneObject? host;
    private static CoroutineRunner? coroutineRunner;
    private static CoroutineStopper? coroutineStopper;
    private static FrameTask? launch;

    public GameEngine()
    {
        host = Platform.Scenes.Lasting.Create(nameof(GameEngine));
        coroutineRunner = CoroutineComponent.Instance.StartCoroutine;
        coroutineStopper = CoroutineComponent.Instance.StopCoroutine;
        modules = [];
        launch = null;
        IsInitialized = false;
        OnSectionCompleted = null;
    }

    /// <summary>How far the start-up has come, from 0 to 1, and what to tell the player.</summary>
    public static event Action<float, string>? OnSectionCompleted;

    /// <summary>What the game runs on. The program, or a test, sets it before anything else.</summary>
    public static Platform Platform
    {
        get => platform ?? throw new InvalidOperationException("GameEngine.Platform is not set yet.");
        set => platform = value;
    }

    /// <summary>Whether the start-up is over.</summary>
    public static bool IsInitialized { get; private set; }

    public static CoroutineRunner CoroutineRunner => coroutineRunner ?? throw NotCreated();

    public static CoroutineStopper CoroutineStopper => coroutineStopper ?? throw NotCreated();

    public static IAssetBundleModule AssetBundleModule => Module<IAssetBundleModule>();

    /// <summary>In the order of their registration.</summary>
    public static IReadOnlyList<IBaseModule> Modules => (modules ?? throw NotCreated()).Values;

    /// <summary>Fails when nothing is registered under the interface; ask <see cref="HasModule{T}"/> first where that may be.</summary>
    public static T Module<T>()
        where T : class => (T)(modules ?? throw NotCreated())[typeof(T)];

    /// <summary>For a module that the game may lack.</summary>
    public static T? FindModule<T>()
        where T : class => HasModule<T>() ? Module<T>() : null;

    public static bool HasModule<T>()
        where T : class
    {
        if (modules is null)
        {
            platform?.Log.Warning("Attempting to access GameEngine.modules while it is still NULL!\n".Red());
            return false;
        }

        return modules.ContainsKey(typeof(T));
    }

    /// <summary>Adds a component that lives as long as the engine.</summary>
    public static T AddComponent<T>()
        where T : Component, new() => (host ?? throw NotCreated()).Add<T>();

    /// <summary>Creates and starts all modules on the content of a finished update, and leads the player into the game.</summary>
    public FrameTask Initialize(IUpdateProcess gameUpdateProcess) => CoroutineRunner(EngineStartUp.Initialize(gameUpdateProcess));

    /// <summary>Leads the player to where they go on: the tutorial or the menu. An earlier launch ends.</summary>
    public static FrameTask LaunchApp()
    {
        if (launch is not null)
        {
            // Not built yet: the in-match engine ends its flow here.
            CoroutineStopper(launch);
        }

        return launch = CoroutineRunner(EngineStartUp.Launch());
    }

    /// <summary>For the start-up, which alone decides which modules there are.</summary>
    internal static void Register<T>(IBaseModule module)
        where T : class
    {
        if (module is not T)
        {
            throw new InvalidCastException($"{module.GetType().Name} does not implement {typeof(T).Name}.");
        }

        (modules ?? throw NotCreated()).Add(typeof(T), module);
    }

    internal static void ReportSection(float progress, string message) => OnSectionCompleted?.Invoke(progress, message);

    /// <summary>Later progress goes nowhere.</summary>
    internal static void EndStartUp()
    {
        IsInitialized = true;
        OnSectionCompleted = null;
    }

    public void Dispose()
    {
        coroutineRunner = null;
        coroutineStopper = null;
        foreach (var module in modules?.Values.ToArray() ?? [])
        {
            module.Dispose();
        }

        host?.Destroy();
        host = null;
        modules = null;
        IsInitialized = false;
    }

    private static InvalidOperationException NotCreated() => new("The GameEngine has not been created yet.");
}
