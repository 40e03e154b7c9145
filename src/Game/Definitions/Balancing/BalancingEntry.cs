using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Balancing;

namespace Fennow.Game.Definitions.Balancing;

/// <summary>One balancing table on its way from the services.</summary>
internal interface IBalancingEntry
{
    bool Fetched { get; }

    /// <summary>No answer came, or one that makes no sense.</summary>
    bool Error { get; }

    void Fetch(GetGameBalancingModificationResponse stamps);
}

/// <inheritdoc cref="IBalancingEntry"/>
/// <param name="lastServerUpdate">Picks the table's stamp. A table without one does not exist and is not asked for.</param>
internal sealed class BalancingEntry<T>(
    Route<T> callInfo, Func<GetGameBalancingModificationResponse, long> lastServerUpdate, Action<T> callback) : IBalancingEntry
    where T : class
{
    private FrameTask? request;

    public bool Fetched { get; private set; }

    public bool Error => request is { IsOver: true } && !Fetched;

    public void Fetch(GetGameBalancingModificationResponse stamps)
    {
        Fetched = lastServerUpdate(stamps) <= 0;
        if (!Fetched)
        {
            request = GameEngine.CoroutineRunner(Request());
        }
    }

    private IEnumerator Request()
    {
        var call = GameEngine.Module<INetworkModule>().SendRequest(callInfo);
        yield return call;
        if (call.Response is not { } table)
        {
            GameEngine.Platform.Log.Error($"code: {call.StatusCode} :: {call.Error?.Message ?? $"no {typeof(T).Name} in the answer"}");
            yield break;
        }

        callback(table);
        Fetched = true;
    }
}
