using Fennow.Engine;
using Fennow.Game.Backend.Pushes;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>
/// The game's connection to the services: requests, the session token and the push sockets. The launcher uses it directly,
/// everybody else through <see cref="INetworkModule"/>.
/// </summary>
public static class NetworkCom
{
    private static readonly PerGame<ServiceConnection?> connection = new(() => null);

    /// <summary>A socket has opened and queued its authentication.</summary>
    public static event Action OnSocketOpened
    {
        add => Current.SocketOpened += value;
        remove => Current.SocketOpened -= value;
    }

    public static WebSocketEvents SocketEvents => Current.Events;

    private static ServiceConnection Current => connection.Value ??= new ServiceConnection(GameEngine.Platform);

    /// <summary>Yield the call to wait for its outcome.</summary>
    public static IServerCall<T> SendRequest<T>(Route<T> route, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class
    {
        var call = new ServerCall<T>();
        SendRequest(route, call.SetResponse, headerTable);
        return call;
    }

    /// <summary>The callback comes once, in a later frame, however the request ends.</summary>
    public static void SendRequest<T>(Route<T> route, Action<ServerResponse<T>> callback, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class => Current.Requests.Send(route, callback, headerTable);

    /// <summary>Later requests and socket openings carry it.</summary>
    public static void SetToken(string newToken) => Current.Requests.Token = newToken;

    /// <summary>Connects the socket anew and keeps it connected. Before the login it does nothing.</summary>
    public static void OpenSocket(ERestServiceType socketType)
    {
        if (Current.Requests.Token.Length > 0)
        {
            Current.Sockets[socketType].Open();
        }
    }

    public static void SocketSend<T>(ERestServiceType socketType, T data)
        where T : class => Current.Sockets[socketType].Send(data);

    /// <summary>Ends all connections and forgets the session, so that the services need not wait for a game that is over.</summary>
    public static void Close()
    {
        connection.Value?.Dispose();
        connection.Value = null;
    }

    private sealed class ServiceConnection : IDisposable
    {
        public ServiceConnection(Platform platform)
        {
            Requests = new RestClient(platform, NetworkComConfig.BuiltIn);
            Events = new WebSocketEvents(platform.Log);
            Sockets = Enum.GetValues<ERestServiceType>().ToDictionary(
                service => service,
                service => new PushSocket(platform, service, Events, () => Requests.Token, () => SocketOpened?.Invoke()));
        }

        public event Action? SocketOpened;

        public RestClient Requests { get; }

        public WebSocketEvents Events { get; }

        public Dictionary<ERestServiceType, PushSocket> Sockets { get; }

        public void Dispose()
        {
            Requests.Dispose();
            foreach (var socket in Sockets.Values)
            {
                socket.Dispose();
            }
        }
    }
}
