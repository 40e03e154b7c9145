namespace Fennow.Game.Core.Lifecycle;

/// <summary>Tells what becomes of the window and of the connection.</summary>
public interface IAppStateListenerModule
{
    event Action<bool>? ApplicationFocus;

    event Action? ApplicationQuit;

    event Action<bool>? ApplicationPause;

    /// <summary>The machine has slept: time has passed, and connections are lost.</summary>
    event Action? ApplicationWake;

    /// <summary>Whether all of the last three pings were answered.</summary>
    bool HasInternet { get; }

    bool HasFocus { get; }
}
