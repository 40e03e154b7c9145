namespace Fennow.Game.Core.Lifecycle;

/// <summary>Tells what becomes of the window and of the connection.</summary>
public interface IAppStateListenerModule
{
    event Action<bool>? ApplicationFocus;

    event Action? ApplicationQuit;

    event Action<bool>? ApplicationPause;

    bool HasFocus { get; }
}
