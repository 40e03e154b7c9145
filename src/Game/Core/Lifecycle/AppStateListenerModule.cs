/*
 * Passes the window's reports from a listener component on to the module's own subscribers, and
 * keeps the latest focus state for those who ask later. The constructor does all the wiring, so
 * initialisation has nothing left to do.
 */
using System.Collections;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Lifecycle;

/// <summary>Listens from its construction on, so that no report is lost while the modules start.</summary>
public sealed class AppStateListenerModule : BaseModule, IAppStateListenerModule
{
    public AppStateListenerModule()
    {
        var listener = GameEngine.AddComponent<AppStateListener>();
        listener.ApplicationFocus += OnFocus;
        // The lambda reads the module's event at each report, so those who subscribe later are
        // reached too.
        listener.ApplicationPause += isPaused => ApplicationPause?.Invoke(isPaused);
        listener.ApplicationWake += () => ApplicationWake?.Invoke();
        listener.ApplicationQuit += () => ApplicationQuit?.Invoke();
        // Reports tell only of what comes later, so the starting value is read here.
        HasFocus = GameEngine.Platform.Application.HasFocus;
    }

    public event Action<bool>? ApplicationFocus;

    public event Action? ApplicationQuit;

    public event Action<bool>? ApplicationPause;

    public event Action? ApplicationWake;

    public override string Id => nameof(IAppStateListenerModule);

    /// <summary>
    /// Not above zero, so InitilizationKiller never stops this module.
    /// </summary>
    public override long InitTimeout => -1;

    public bool HasInternet => InternetConnection.Connection().ShortTime.MissPingPercent < 0.1f;

    public bool HasFocus { get; private set; }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    private void OnFocus(bool hasFocus)
    {
        // Stored before the event is raised, so that handlers reading HasFocus see the new value.
        HasFocus = hasFocus;
        ApplicationFocus?.Invoke(hasFocus);
    }
}
