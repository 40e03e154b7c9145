using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Modules;

/// <summary>
/// Starts modules group by group, in the order of their dependencies, and stops after the first group in which one
/// fails. Executed again, it starts only what has not succeeded yet.
/// </summary>
public sealed class ModuleInitilization
{
    private readonly IBaseModule[] modules;
    private readonly IReadOnlyList<IBaseModule[]> groups;
    private readonly InitilizationKiller killer;
    private int initializedCount;
    private bool isComplete;
    private FrameTask? run;

    /// <summary>Fails when the modules cannot be brought into an order.</summary>
    public ModuleInitilization(IBaseModule[] modules)
    {
        this.modules = modules;
        groups = DepedencyResolver.Resolve(modules);
        killer = GameEngine.AddComponent<InitilizationKiller>();
    }

    /// <summary>The modules initialised so far, all modules, and a text that is always empty.</summary>
    public event Action<int, int, string>? Update;

    /// <summary>Whether the last run ended with a failure.</summary>
    public bool HasError => run is { IsOver: true } && !isComplete;

    /// <summary>The task ends with the run, however that goes: then ask <see cref="HasError"/>.</summary>
    public FrameTask Execute()
    {
        isComplete = false;
        killer.SetModule(null);
        run = GameEngine.CoroutineRunner(Run());
        return run;
    }

    private IEnumerator Run()
    {
        foreach (var module in modules)
        {
            module.ResetError();
        }

        foreach (var group in groups)
        {
            yield return InitializeGroup(group);

            var failed = group.Where(module => module.HasInitilizationError).ToArray();
            foreach (var module in failed)
            {
                GameEngine.Platform.Log.Error(
                    $"Error in module {module.GetType().Name} :: {module.InitilizationError?.Error}");
            }

            if (failed.Length > 0)
            {
                yield break;
            }
        }

        isComplete = true;
        killer.Destroy();
    }

    private IEnumerator InitializeGroup(IBaseModule[] group)
    {
        var started = group.Where(module => !module.InitSuccess).ToArray();
        foreach (var module in started)
        {
            module.Initialize();
        }

        killer.SetModule(group);

        // In the group's order, so that progress comes in the same order at every start.
        foreach (var module in started)
        {
            while (!module.HasInitilizationError && !module.InitComplete)
            {
                yield return null;
            }

            if (!module.HasInitilizationError)
            {
                Update?.Invoke(++initializedCount, modules.Length, "");
            }
        }
    }
}
