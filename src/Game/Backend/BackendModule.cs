using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Diagnostics;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>
/// The base of a module that holds what the services answered. A load that fails leaves what the module holds as it is
/// and is recorded as its initialisation error; whoever started the load decides about a retry.
/// </summary>
public abstract class BackendModule : BaseModule
{
    private const int MostTriesOnWaking = 10;
    private const int SecondsBetweenTries = 3;

    private Action? onWake;

    protected BackendModule(AssetPath? moduleConfigPath = null)
        : base(moduleConfigPath) => AddDepedency<INetworkModule>();

    protected static INetworkModule Network => GameEngine.Module<INetworkModule>();

    /// <summary>For a load without which the game cannot go on: after each failure, the player reads of it and tries again.</summary>
    internal static IEnumerator Insist(IBaseModule module, Func<FrameTask?> load, EServerError error)
    {
        while (true)
        {
            module.ResetError();
            yield return load();
            if (!module.HasInitilizationError)
            {
                yield break;
            }

            yield return InfoPopup.UntilConfirmed(confirm => InfoPopup.ShowServerErrorHandlingMessage(error, confirm));
        }
    }

    /// <summary>For what changes by the services' time alone. The connection may take a moment to come back.</summary>
    protected void LoadOnWaking(Func<FrameTask> load)
    {
        // A start that is tried again comes here again.
        var appState = GameEngine.Module<IAppStateListenerModule>();
        appState.ApplicationWake -= onWake;
        onWake = () => StartCoroutine(Reload());
        appState.ApplicationWake += onWake;

        IEnumerator Reload()
        {
            for (var tries = 0; tries < MostTriesOnWaking; tries++)
            {
                yield return load();
                if (!HasInitilizationError)
                {
                    yield break;
                }

                yield return new WaitForSeconds(SecondsBetweenTries, IsRealTime: true);
            }
        }
    }

    /// <summary>Yield it to get a record and hand it to <paramref name="use"/>. An answer without content is a failure.</summary>
    protected IEnumerator Load<T>(Route<T> route, Action<T> use)
        where T : class => Receive(Network.SendRequest(route), use);

    /// <summary>As <see cref="Load{T}"/>, for a request that was sent beside others.</summary>
    protected IEnumerator Receive<T>(IServerCall<T> call, Action<T> use)
        where T : class
    {
        yield return call;
        if (call.Response is not { } answer)
        {
            Debug.LogError($"{GetType().Name} got no {typeof(T).Name} --> Error: {call.Error}");
            InitilizationError = new ModuleInitilizationException(1, call.Error);
            yield break;
        }

        InitilizationError = null;
        use(answer);
    }
}
