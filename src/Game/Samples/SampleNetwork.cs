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
    private readonly Dictionary<(HTTPMethods Method, string Route), object> answers = [];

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
    public static void Answer(WebCallInfo route, object answer, HTTPMethods method = HTTPMethods.Get)
    {
        var network = GameEngine.Module<INetworkModule>();
        if (network is not SampleNetwork sample)
        {
            GameEngine.Replace<INetworkModule>(sample = new SampleNetwork(network));
        }

        sample.answers[(method, route.Route)] = answer;
    }

    public IServerCall<T> SendRequest<T>(
        WebCallInfo urlString, HTTPMethods method, object? postData = null, IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class
    {
        if (answers.GetValueOrDefault((method, urlString.Route)) is not T answer)
        {
            return real.SendRequest<T>(urlString, method, postData, headerTable);
        }

        var call = new ServerCall<T>();
        call.SetResponse(ServerResponse<T>.Success(answer, 200, ""));
        return call;
    }

    public void SendRequest<T>(
        WebCallInfo urlString,
        HTTPMethods method,
        Action<ServerResponse<T>> callback,
        object? postData = null,
        IReadOnlyDictionary<string, string>? headerTable = null)
        where T : class => real.SendRequest(urlString, method, callback, postData, headerTable);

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
