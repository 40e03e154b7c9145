/*
 * Gives modules an instance through which to reach the static NetworkCom, which owns the
 * connection, its sockets and the token used for sending. Initialization hooks the application's
 * focus, wake and pause events to one handler, which asks for the game socket again. Disposal
 * closes the connection for all users of NetworkCom.
 */
using System.Collections;
using Fennow.Game.Backend.Pushes;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>Passes requests on to <see cref="NetworkCom"/>, and reopens the push socket when the player returns to the game or the machine wakes.</summary>
public sealed class NetworkModule : BaseModule, INetworkModule
{
    public NetworkModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath) => AddDepedency<IAppStateListenerModule>();

    /// <summary>
    /// Handlers are kept by the current connection, not by this module, so they are gone once
    /// NetworkCom.Close drops it.
    /// </summary>
    public event Action OnSocketOpened
    {
        add => NetworkCom.OnSocketOpened += value;
        remove => NetworkCom.OnSocketOpened -= value;
    }

    public override string Id => nameof(INetworkModule);

    public override long InitTimeout => -1;

    /// <summary>
    /// Only stored here: requests and sockets carry the token given to NetworkCom.SetToken.
    /// </summary>
    public string CurrentSessionToken { get; set; } = "";

    public WebSocketEvents SocketEvents => NetworkCom.SocketEvents;

    public IServerCall<T> SendRequest<T>(Route<T> route, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class => NetworkCom.SendRequest(route, headerTable);

    public void SendRequest<T>(Route<T> route, Action<ServerResponse<T>> callback, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class => NetworkCom.SendRequest(route, callback, headerTable);

    public void SocketSend<T>(ERestServiceType socketType, T data)
        where T : class => NetworkCom.SocketSend(socketType, data);

    public void OpenSocket(ERestServiceType socketType) => NetworkCom.OpenSocket(socketType);

    public override void Dispose()
    {
        NetworkCom.Close();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        var appState = GameEngine.Module<IAppStateListenerModule>();
        appState.ApplicationFocus += OnForegroundChanged;
        appState.ApplicationWake += () => OnForegroundChanged(isInForeground: true);
        // Pause reports the opposite of foreground, hence the negation: false means that the
        // player is back.
        appState.ApplicationPause += isPaused => OnForegroundChanged(!isPaused);

        // Whatever becomes of it: the module must not fail for settings that it does not read.
        var request = AssetBundleModule.GetAsset<NetworkModuleConfig>(ModuleConfigPath);
        yield return request;
        AddManagedRequest(request);
    }

    private void OnForegroundChanged(bool isInForeground)
    {
        // Leaving the foreground closes nothing.
        if (isInForeground && GameEngine.IsInitialized)
        {
            // Without a token this does nothing. Otherwise even an open socket is replaced, unless
            // a connect task is still waiting, so focus and pause events in quick succession start
            // one attempt, not two.
            OpenSocket(ERestServiceType.game);
        }
    }
}
