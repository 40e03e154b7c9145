/*
 * Passes each platform report on as an event of the same meaning, keeping no state; a report that
 * arrives while nobody has subscribed to its event is dropped, since the null check skips the
 * call.
 */
using Fennow.Engine.Objects;

namespace Fennow.Game.Core.Lifecycle;

/// <summary>Turns the platform's reports about the window into events.</summary>
public sealed class AppStateListener : Component, IApplicationListener
{
    public event Action<bool>? ApplicationFocus;

    public event Action<bool>? ApplicationPause;

    public event Action? ApplicationWake;

    public event Action? ApplicationQuit;

    public void OnApplicationFocus(bool hasFocus) => ApplicationFocus?.Invoke(hasFocus);

    public void OnApplicationPause(bool isPaused) => ApplicationPause?.Invoke(isPaused);

    public void OnApplicationWake() => ApplicationWake?.Invoke();

    public void OnApplicationQuit() => ApplicationQuit?.Invoke();
}
