using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social;

/// <summary>
/// What the modules of clan and friends share: each fetches its whole state, keeps it true by pushes, and hears from the
/// chat who is online. Pushes wait while it fetches, so that none is overwritten by an older answer.
/// </summary>
public abstract class PushFedModule : BackendModule, IAccountRelativeModule
{
    private readonly Queue<Action> pendingEvents = [];

    /// <summary>From the beginning: before its first refresh a module has nothing to apply a push to.</summary>
    private bool isFetching = true;

    /// <summary>Since the last fetch ended, well or not.</summary>
    private bool hasAskedForRefresh;
    private FrameTask? refreshRoutine;

    protected PushFedModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath) => AddDepedency<IChatModule>();

    public UEventHandler OnRefreshNeeded { get; } = new();

    public override long InitTimeout => 30000;

    public bool RefreshNeeded
    {
        get;
        protected set
        {
            field = value;
            HasState |= !value;
        }
    }

    public bool HasState { get; private set; }

    protected static IChatModule Chat => GameEngine.Module<IChatModule>();

    protected abstract IEnumerable<ChatUser> FollowedUsers { get; }

    public FrameTask ReloadAccountData()
    {
        pendingEvents.Clear();
        HasState = false;
        Forget();
        return BeginFetch(Refresh());
    }

    /// <summary>Fetches the whole state, and ends with <see cref="EndFetch"/>.</summary>
    protected abstract IEnumerator Refresh();

    /// <summary>Drops all that was the last user's.</summary>
    protected abstract void Forget();

    protected abstract void ReceiveStatus(long userID, EUserOnlineStatus status, string message);

    /// <summary>Once only, however often the module is initialised.</summary>
    protected void ListenToConnections()
    {
        Network.OnSocketOpened -= AskForRefresh;
        Network.OnSocketOpened += AskForRefresh;
        Chat.OnUserStatusUpdated.RemoveListener(ReceiveStatus);
        Chat.OnUserStatusUpdated.AddListener(ReceiveStatus);
        Chat.OnDisconnect.RemoveListener(ForgetStatuses);
        Chat.OnDisconnect.AddListener(ForgetStatuses);
    }

    /// <summary>Takes the place of an earlier listener of that push.</summary>
    protected void Listen<T>(Action<T> handler)
        where T : class => Network.SocketEvents.ReplaceListener<T>(push =>
        {
            if (isFetching)
            {
                pendingEvents.Enqueue(() => handler(push));
            }
            else
            {
                handler(push);
            }
        });

    /// <summary>Stops the fetch that is under way, whose answers are outdated.</summary>
    protected FrameTask BeginFetch(IEnumerator routine)
    {
        if (refreshRoutine is not null)
        {
            StopCoroutine(refreshRoutine);
        }

        isFetching = true;
        return refreshRoutine = StartCoroutine(routine);
    }

    /// <summary>Tells that the state has come, then handles the pushes that have waited, oldest first, until another fetch begins.</summary>
    protected void EndFetch(Action announce)
    {
        (isFetching, hasAskedForRefresh) = (false, false);
        announce();
        while (!isFetching && pendingEvents.TryDequeue(out var handle))
        {
            handle();
        }
    }

    protected void AskForRefresh()
    {
        if (!hasAskedForRefresh)
        {
            (RefreshNeeded, hasAskedForRefresh) = (true, true);
            OnRefreshNeeded.Invoke();
        }
    }

    protected bool HasFailed<T>(IServerCall<T> call, string operation)
        where T : class
    {
        if (!call.Success)
        {
            GameEngine.Platform.Log.Info($"{GetType().Name}::{operation} --> Error: {call.Error}");
        }

        return !call.Success;
    }

    private void ForgetStatuses()
    {
        foreach (var user in FollowedUsers)
        {
            user.UpdateOnlineStatus(EUserOnlineStatus.Offline, "");
        }
    }
}
