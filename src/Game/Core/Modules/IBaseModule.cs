using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Modules;

/// <summary>A service of the game, started with the others in the order of their dependencies.</summary>
public interface IBaseModule : IDependencyNode, IDisposable
{
    /// <summary>Nothing when there is nothing left to start.</summary>
    FrameTask? Initialize();

    /// <summary>What went wrong in the last attempt.</summary>
    ModuleInitilizationException? InitilizationError { get; }

    bool HasInitilizationError { get; }

    /// <summary>Epoch milliseconds at which the last attempt began.</summary>
    long InitBeginTime { get; }

    /// <summary>Milliseconds after which an attempt is stopped; zero or less: never.</summary>
    long InitTimeout { get; }

    /// <summary>Epoch milliseconds at which the last attempt came to its end.</summary>
    long InitEndTime { get; }

    bool InitComplete { get; }

    /// <summary>Stays true once an attempt has ended well.</summary>
    bool InitSuccess { get; }

    void ForceKillInitialize();

    void ResetError();
}
