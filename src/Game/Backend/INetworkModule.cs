using Fennow.Game.Backend.Pushes;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>The door through which modules and screens reach the services.</summary>
public interface INetworkModule : IBaseModule
{
    /// <summary>A push socket has opened, perhaps again: what was pushed while it was down has to be fetched.</summary>
    event Action OnSocketOpened;

    string CurrentSessionToken { get; set; }

    /// <summary>Where to listen for pushed records.</summary>
    WebSocketEvents SocketEvents { get; }

    /// <inheritdoc cref="NetworkCom.SendRequest{T}(Route{T}, IReadOnlyDictionary{string, string}?)"/>
    IServerCall<T> SendRequest<T>(Route<T> route, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class;

    /// <summary>The callback comes once, in a later frame, however the request ends.</summary>
    void SendRequest<T>(Route<T> route, Action<ServerResponse<T>> callback, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class;

    /// <inheritdoc cref="ChangeCall{T}"/>
    IServerCall<T> SendChange<T>(Route<T> route)
        where T : class => new ChangeCall<T>(route);

    void SocketSend<T>(ERestServiceType socketType, T data)
        where T : class;

    /// <inheritdoc cref="NetworkCom.OpenSocket"/>
    void OpenSocket(ERestServiceType socketType);
}
