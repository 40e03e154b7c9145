using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Match;

/// <summary>
/// Where the parts of a match find each other's services, by their interfaces. Whatever it does to its modules, it does
/// to one after the other in the order of their registration. There is one for each game; creating another one
/// replaces it.
/// </summary>
public sealed class GamePlayEngine
{
    private static readonly PerGame<GamePlayEngine?> instance = new(() => null);

    private readonly OrderedDictionary<Type, BaseGameplayModule> modules = [];

    public GamePlayEngine() => instance.Value = this;

    /// <summary>What a match needs of the program in order to go on.</summary>
    [Flags]
    public enum AppState
    {
        None = 1,
        HasConnection = 2,
        HasFocus = 4,
        Running = HasConnection | HasFocus,
    }

    public static CoroutineRunner CoroutineRunner => GameEngine.CoroutineRunner;

    public static CoroutineStopper CoroutineStopper => GameEngine.CoroutineStopper;

    private static GamePlayEngine Instance => instance.Value ?? throw new InvalidOperationException("The GamePlayEngine has not been created yet.");

    /// <summary>Fails when nothing is registered under the interface.</summary>
    public static T Module<T>()
        where T : class, IBaseGameplayModule => (T)(IBaseGameplayModule)Instance.modules[typeof(T)];

    public static bool HasModule<T>()
        where T : class, IBaseGameplayModule => instance.Value is { } engine && engine.modules.ContainsKey(typeof(T));

    /// <summary>Fails when the interface is taken.</summary>
    public void Add<T>(BaseGameplayModule module)
        where T : class, IBaseGameplayModule
    {
        if (module is not T)
        {
            throw new InvalidCastException($"{module.GetType().Name} does not implement {typeof(T).Name}.");
        }

        modules.Add(typeof(T), module);
    }

    /// <summary>Once, when all are registered. A module that fails keeps its error and holds up no other.</summary>
    public IEnumerator InitializeModules()
    {
        foreach (var module in modules.Values)
        {
            yield return module.Initialize();
        }
    }

    /// <summary>Before each match.</summary>
    public IEnumerator EnableModules()
    {
        foreach (var module in modules.Values)
        {
            yield return module.Enable();
        }
    }

    /// <summary>When the board and its pieces are there.</summary>
    public IEnumerator GameWillBegin()
    {
        foreach (var module in modules.Values)
        {
            yield return module.GameSetupComplete();
        }
    }

    /// <summary>After each match.</summary>
    public void Disable()
    {
        foreach (var module in modules.Values)
        {
            module.OnDisable();
        }
    }
}
