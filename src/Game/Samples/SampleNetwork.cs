/*
 * Stands in front of the network module in use and gives prepared answers for chosen routes. The
 * first call of Answer puts it into the engine, and later calls find it there and add to its
 * table. Requests that return a call look in that table first. Requests with a callback, the
 * sockets and the session token go straight to the wrapped module.
 */
using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Pushes;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Samples;

/// <summary>For samples that need other players: answers some routes in the services' place, and passes all else on.</summary>
internal sealed class SampleNetwork(INetworkModule real) : BaseModule, INetworkModule
{
    /// <summary>
    /// Keyed by method and path, so a second answer for the same route replaces the first.
    /// </summary>
    private readonly Dictionary<(HTTPMethods Method, string Path), object> answers = [];

    public event Action OnSocketOpened
    {
        add => real.OnSocketOpened += value;
        remove => real.OnSocketOpened -= value;
    }

    public override string Id => real.Id;

    public string CurrentSessionToken
    {
        get => real.CurrentSessionToken;
        set => real.CurrentSessionToken = value;
    }

    public WebSocketEvents SocketEvents => real.SocketEvents;

    /// <summary>From now on, whatever the route's parameters.</summary>
    public static void Answer<T>(Route<T> route, T answer)
        where T : class
    {
        var network = GameEngine.Module<INetworkModule>();
        if (network is not SampleNetwork sample)
        {
            GameEngine.Replace<INetworkModule>(sample = new SampleNetwork(network));
        }

        sample.answers[(route.Method, route.Path)] = answer;
    }

    public IServerCall<T> SendRequest<T>(Route<T> route, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class
    {
        // The type test fails both for a route without an answer and for an answer of another
        // type, and either goes on to the wrapped module.
        if (answers.GetValueOrDefault((route.Method, route.Path)) is not T answer)
        {
            return real.SendRequest(route, headerTable);
        }

        var call = new ServerCall<T>();
        // The response is set before the call is handed out, so nobody has to complete it later.
        call.SetResponse(ServerResponse<T>.Success(answer, 200, ""));
        return call;
    }

    public void SendRequest<T>(Route<T> route, Action<ServerResponse<T>> callback, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class => real.SendRequest(route, callback, headerTable);

    public void SocketSend<T>(ERestServiceType socketType, T data)
        where T : class => real.SocketSend(socketType, data);

    public void OpenSocket(ERestServiceType socketType) => real.OpenSocket(socketType);

    public override void Dispose()
    {
        real.Dispose();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
