using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Meta.Social;

/// <summary>Holds a module's pushes back while it fetches its whole state, so that none is overwritten by an older answer.</summary>
internal sealed class HeldPushes
{
    private readonly Queue<Action> pendingEvents = [];

    /// <summary>From the beginning: before its first refresh a module has nothing to apply a push to.</summary>
    private bool isHolding = true;

    /// <summary>Takes the place of an earlier listener of that record.</summary>
    public void Listen<T>(Action<T> handler)
        where T : class => GameEngine.Module<INetworkModule>().SocketEvents.ReplaceListener<T>(record =>
        {
            if (isHolding)
            {
                pendingEvents.Enqueue(() => handler(record));
            }
            else
            {
                handler(record);
            }
        });

    public void Hold() => isHolding = true;

    /// <summary>Tells that the state has come, then handles what was held, oldest first, until somebody holds them again.</summary>
    public void Release(Action announce)
    {
        isHolding = false;
        announce();
        while (!isHolding && pendingEvents.TryDequeue(out var handle))
        {
            handle();
        }
    }
}
