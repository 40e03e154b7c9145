using System.Collections;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>
/// The base of a module that holds what the services answered. A load that fails leaves what the module holds as it is
/// and is recorded as its initialisation error; whoever started the load decides about a retry.
/// </summary>
public abstract class BackendModule : BaseModule
{
    protected BackendModule(AssetPath? moduleConfigPath = null)
        : base(moduleConfigPath) => AddDepedency<INetworkModule>();

    protected static INetworkModule Network => GameEngine.Module<INetworkModule>();

    /// <summary>Yield it to get a record and hand it to <paramref name="use"/>. An answer without content is a failure.</summary>
    protected IEnumerator Load<T>(WebCallInfo route, Action<T> use)
        where T : class => Receive(Network.SendRequest<T>(route, HTTPMethods.Get), use);

    /// <summary>As <see cref="Load{T}"/>, for a request that was sent beside others.</summary>
    protected IEnumerator Receive<T>(IServerCall<T> call, Action<T> use)
        where T : class
    {
        yield return call;
        if (call.Response is not { } answer)
        {
            GameEngine.Platform.Log.Error($"{GetType().Name} got no {typeof(T).Name} --> Error: {call.Error}");
            InitilizationError = new ModuleInitilizationException(1, call.Error);
            yield break;
        }

        InitilizationError = null;
        use(answer);
    }
}
