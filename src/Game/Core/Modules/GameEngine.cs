using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Content;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Core.Texts;
using Fennow.Game.Match;
using Fennow.Game.StartUp;

namespace Fennow.Game.Core.Modules;

/// <summary>
/// Where every part of the game finds the services of the others, by their interfaces. There is one for each
/// game; creating another one replaces it.
/// </summary>
public sealed class GameEngine : IDisposable
{
    private static readonly PerGame<GameEngine?> instance = new(() => null);

    private readonly OrderedDictionary<Type, IBaseModule> modules = [];
    private readonly SceneObject host = Platform.Scenes.Lasting.Create(nameof(GameEngine));
    private CoroutineRunner? coroutineRunner = CoroutineComponent.Instance.StartCoroutine;
    private CoroutineStopper? coroutineStopper = CoroutineComponent.Instance.StopCoroutine;
    private Action<float, string>? onSectionCompleted;
    private FrameTask? launch;
    private bool isInitialized;

    public GameEngine() => instance.Value = this;

    /// <summary>How far the start-up has come, from 0 to 1, and what to tell the player.</summary>
    public static event Action<float, string>? OnSectionCompleted
    {
        add => Instance.onSectionCompleted += value;
        remove => instance.Value?.onSectionCompleted -= value;
    }

    /// <summary>What the game runs on.</summary>
    public static Platform Platform => Platform.Current;

    /// <summary>Whether the start-up is over.</summary>
    public static bool IsInitialized => instance.Value is { isInitialized: true };

    public static CoroutineRunner CoroutineRunner => Instance.coroutineRunner ?? throw NotCreated();

    public static CoroutineStopper CoroutineStopper => Instance.coroutineStopper ?? throw NotCreated();

    public static IAssetBundleModule AssetBundleModule => Module<IAssetBundleModule>();

    /// <summary>In the order of their registration.</summary>
    public static IReadOnlyList<IBaseModule> Modules => [.. Instance.modules.Values.Distinct()];

    private static GameEngine Instance => instance.Value ?? throw NotCreated();

    /// <summary>Fails when nothing is registered under the interface; ask <see cref="HasModule{T}"/> first where that may be.</summary>
    public static T Module<T>()
        where T : class => (T)Instance.modules[typeof(T)];

    /// <summary>For a module that the game may lack.</summary>
    public static T? FindModule<T>()
        where T : class => HasModule<T>() ? Module<T>() : null;

    public static bool HasModule<T>()
        where T : class
    {
        if (instance.Value is not { } engine)
        {
            Platform.Log.Warning("Attempting to access GameEngine.modules while it is still NULL!\n".Red());
            return false;
        }

        return engine.modules.ContainsKey(typeof(T));
    }

    /// <summary>Adds a component that lives as long as the engine.</summary>
    public static T AddComponent<T>()
        where T : Component, new() => Instance.host.Add<T>();

    /// <summary>Creates and starts all modules on the content of a finished update, and leads the player into the game.</summary>
    public FrameTask Initialize(IUpdateProcess gameUpdateProcess, SignInClients signInClients) =>
        CoroutineRunner(EngineStartUp.Initialize(gameUpdateProcess, signInClients));

    /// <summary>Leads the player to where they go on: the tutorial or the menu. An earlier launch ends.</summary>
    public static FrameTask LaunchApp()
    {
        if (Instance.launch is { } launch)
        {
            GamePlayEngine.EndGameplayFlow();
            CoroutineStopper(launch);
        }

        return Instance.launch = CoroutineRunner(EngineStartUp.Launch());
    }

    /// <summary>For the start-up, which alone decides which modules there are. One module may stand under several interfaces.</summary>
    internal static void Register<T>(IBaseModule module)
        where T : class
    {
        if (module is not T)
        {
            throw new InvalidCastException($"{module.GetType().Name} does not implement {typeof(T).Name}.");
        }

        Instance.modules.Add(typeof(T), module);
    }

    /// <summary>For samples: puts a module that is ready in the place of the registered one.</summary>
    internal static void Replace<T>(T module)
        where T : class, IBaseModule => Instance.modules[typeof(T)] = module;

    internal static void ReportSection(float progress, string message) => Instance.onSectionCompleted?.Invoke(progress, message);

    /// <summary>Later progress goes nowhere.</summary>
    internal static void EndStartUp()
    {
        Instance.isInitialized = true;
        Instance.onSectionCompleted = null;
    }

    public void Dispose()
    {
        // Screens that close with their module play no sound any more: the content has gone before them.
        isInitialized = false;
        coroutineRunner = null;
        coroutineStopper = null;
        foreach (var module in modules.Values.Distinct().ToArray())
        {
            module.Dispose();
        }

        modules.Clear();
        host.Destroy();
        if (instance.Value == this)
        {
            instance.Value = null;
        }
    }

    private static InvalidOperationException NotCreated() => new("The GameEngine has not been created yet.");
}
