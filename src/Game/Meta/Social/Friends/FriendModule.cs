/*
 * Keeps the player's friends and the open requests in both directions, in step with the server and
 * the chat. Changes come in three ways: a full Refresh, the answers to the player's own calls, and
 * pushes through ReceivePush. New friends go through AddFriend, which drops their requests and has
 * the chat follow them. The calls run as coroutines and report through events: an error event when
 * refused, otherwise the lists are changed first and listeners told afterwards.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Notices;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Friends;

/// <inheritdoc cref="IFriendModule"/>
public sealed class FriendModule(AssetPath moduleConfigPath) : PushFedModule(moduleConfigPath), IFriendModule
{
    private const string Notices = "Screens/ClanFriendRequestSentPrompt/";

    private readonly List<FriendUser> friendList = [];
    /// <summary>
    /// Requests from others that wait for the player's answer.
    /// </summary>
    private readonly List<FriendRequest> pendingFriendRequests = [];
    /// <summary>
    /// Requests the player has sent that wait for the other side.
    /// </summary>
    private readonly List<FriendRequest> awaitingFriendRequests = [];
    private FriendModuleConfig config = new(TextureId.Invalid);

    public UEventHandler OnFriendRequestPosted { get; } = new();

    public UEventHandler<FriendRequest> OnFriendRequestReceived { get; } = new();

    public UEventHandler OnFriendRequestAnswered { get; } = new();

    public UEventHandler<FriendRequest> OnFriendPending { get; } = new();

    public UEventHandler<FriendUser> OnFriendAdded { get; } = new();

    public UEventHandler<FriendUser> OnFriendRemoved { get; } = new();

    public UEventHandler<FriendUser> OnFriendStatusUpdated { get; } = new();

    public UEventHandler<EFriendError> OnFriendRequestError { get; } = new();

    public UEventHandler<EFriendError> OnFriendAnswerError { get; } = new();

    public UEventHandler<EFriendError> OnFriendRemovedError { get; } = new();

    public UEventHandler OnFriendRefreshed { get; } = new();

    public override string Id => nameof(IFriendModule);

    /// <summary>
    /// The live list and not a copy: a refresh empties and refills it under whoever holds it.
    /// </summary>
    public IReadOnlyList<FriendUser> FriendList => friendList;

    public IReadOnlyList<FriendRequest> PendingFriendRequests => pendingFriendRequests;

    protected override IEnumerable<ChatUser> FollowedUsers => friendList;

    public FrameTask RefreshFriend() => BeginFetch(Refresh());

    public void SendFriendRequest(long userId) => StartCoroutine(PostFriendRequest(new AddFriendRequest { targetUserId = userId }));

    public void SendFriendRequest(string username) => StartCoroutine(PostFriendRequest(new AddFriendRequest { userName = username }));

    public void AnswerFriendRequest(long userId, bool accepted)
    {
        // For a user without a pending request nothing is sent and no event is raised.
        if (pendingFriendRequests.Find(request => request.UserID == userId) is { } request)
        {
            StartCoroutine(PostAnswerFriendRequest(request, accepted));
        }
    }

    public void Unfriend(FriendUser user) => StartCoroutine(PostUnfriendRequest(user));

    public FriendUser? GetFriend(long userID) => friendList.Find(friend => friend.UserID == userID);

    public FriendRequest? GetAwaitingFriendRequest(long userID) => awaitingFriendRequests.Find(request => request.UserID == userID);

    public int GetOnlineFriendCount() => friendList.Count(static friend => friend.IsOnline);

    protected override IEnumerator Initialize_Internal()
    {
        // The config comes first, because notices take their icon from it. Listening starts before
        // the first fetch, so that there is no gap in which a push goes unheard.
        yield return LoadConfig<FriendModuleConfig>(loaded => config = loaded);
        ListenToConnections();
        Listen<FriendDto>(ReceivePush);
        yield return RefreshFriend();
    }

    protected override IEnumerator Refresh()
    {
        var friends = Network.SendRequest(WebServiceURL.FriendsFull);
        var requests = Network.SendRequest(WebServiceURL.FriendRequest);
        yield return friends;
        yield return requests;
        // The single bar is needed: a double one would skip the check of the second call when the
        // first has failed. One failure is enough to ask for another refresh, yet the half that
        // did arrive is still taken below.
        RefreshNeeded = HasFailed(friends, "GetFriendList") | HasFailed(requests, "GetPendingFriendRequest");
        // Requests go before friends, because AddFriend removes the requests of whoever it adds.
        // The other way round, a request from somebody who is a friend already would stay in the
        // list. A missing response leaves the old list as it was.
        if (requests.Response is { } open)
        {
            TakeRequests(open.friends);
        }

        if (friends.Response is { } known)
        {
            TakeFriends(known.friends);
        }

        EndFetch(() => OnFriendRefreshed.Invoke());
    }

    protected override void Forget()
    {
        // Empties the lists and has the chat let go of the former friends, without raising this
        // module's removal events.
        TakeFriends([]);
        TakeRequests([]);
    }

    protected override void ReceiveStatus(long userID, EUserOnlineStatus status, string message)
    {
        if (GetFriend(userID) is { } friend)
        {
            friend.UpdateOnlineStatus(status, message);
            OnFriendStatusUpdated.Invoke(friend);
        }
    }

    private static IServerCall<UpdateFriendRelationResponse> PostRelation(long userId, FriendStatus status) =>
        Network.SendChange(WebServiceURL.UpdateFriend.With(new UpdateFriendRelationRequest { targetUserId = userId, newStatus = status }));

    private bool IsRefused<T>(IServerCall<T> call, string operation, UEventHandler<EFriendError> report)
        where T : class
    {
        // A call without a response counts as refused too, which is why PostFriendRequest may use
        // its response unchecked after this.
        var isRefused = HasFailed(call, operation) || call.Response is null;
        if (isRefused)
        {
            // Without an error to read, listeners get UNKNOWN.
            report.Invoke(call.Error?.CodeOr(EFriendError.UNKNOWN) ?? EFriendError.UNKNOWN);
        }

        return isRefused;
    }

    private void TakeRequests(List<FriendDto> records)
    {
        pendingFriendRequests.Clear();
        awaitingFriendRequests.Clear();
        // Records with any other status are left out of both lists.
        pendingFriendRequests.AddRange(With(FriendStatus.PENDING));
        awaitingFriendRequests.AddRange(With(FriendStatus.AWAITING));

        IEnumerable<FriendRequest> With(FriendStatus status) =>
            records.Where(dto => dto.status == status).Select(static dto => new FriendRequest(dto));
    }

    private void TakeFriends(List<FriendDto> records)
    {
        // A copy, since the list is cleared next. If A and B were friends and the records hold B
        // and C, the chat is told to add B and C, then to remove A and B. B thus has two adds
        // against one remove and remains.
        var former = friendList.ToList();
        friendList.Clear();
        records.ForEach(dto => AddFriend(dto));

        // Let go only now, so that who stays a friend stays followed and is not shown offline for a moment.
        foreach (var friend in former)
        {
            // Carries the last known status over to the new object for the same user. For somebody
            // no longer in the list there is nothing to update.
            GetFriend(friend.UserID)?.UpdateOnlineStatus(friend.OnlineStatus, friend.OnlineStatusMessage);
            Chat.RemoveFriend(friend.UserID);
        }
    }

    private IEnumerator PostFriendRequest(AddFriendRequest wanted)
    {
        var call = Network.SendChange(WebServiceURL.AddFriend.With(wanted));
        yield return call;
        if (IsRefused(call, "PostFriendRequest", OnFriendRequestError))
        {
            yield break;
        }

        var other = call.Response!;
        // The server may answer that the two are friends at once; then no request is kept and the
        // friend is added directly.
        if (other.status == FriendStatus.ACCEPTED)
        {
            Accept(other);
        }
        else if (GetFriend(other.userId) is null)
        {
            var request = new FriendRequest(other);
            // Clears earlier entries for this user, so that asking twice does not list the request
            // twice.
            ForgetRequests(other.userId);
            awaitingFriendRequests.Add(request);
            Notify(EClanNotificationState.Neutral, request.Username, Notices + "txtRequestSent");
            OnFriendPending.Invoke(request);
            Analytics.TrackEvent(new AnalyticFriendInviteEvent());
        }

        // Raised after every call that was not refused, even when the other is a friend already.
        // The prompt for a name closes on it.
        OnFriendRequestPosted.Invoke();
    }

    private IEnumerator PostAnswerFriendRequest(FriendRequest request, bool accepted)
    {
        var call = PostRelation(request.UserID, accepted ? FriendStatus.ACCEPTED : FriendStatus.REFUSED);
        yield return call;
        if (IsRefused(call, "PostAnswerFriendRequest", OnFriendAnswerError))
        {
            yield break;
        }

        // The request leaves the lists after the server has agreed, so a refused answer can be
        // given again.
        ForgetRequests(request.UserID);
        if (accepted)
        {
            // The record still says pending, so it is changed before the friend is made from it.
            request.Dto.status = FriendStatus.ACCEPTED;
            Accept(request.Dto);
        }

        OnFriendRequestAnswered.Invoke();
    }

    private IEnumerator PostUnfriendRequest(FriendUser user)
    {
        user.Status = FriendStatus.REFUSED;
        var call = PostRelation(user.UserID, FriendStatus.REFUSED);
        yield return call;
        // The friend stays in the list until the server has agreed; a refusal raises
        // OnFriendRemovedError instead.
        if (!IsRefused(call, "PostUnfriendRequest", OnFriendRemovedError))
        {
            RemoveFriend(user.UserID);
        }
    }

    private void ReceivePush(FriendDto other)
    {
        switch (other.status)
        {
            // A repeated push for a known request matches no case and is ignored.
            case FriendStatus.PENDING when !pendingFriendRequests.Exists(known => known.UserID == other.userId):
                var request = new FriendRequest(other);
                pendingFriendRequests.Add(request);
                OnFriendRequestReceived.Invoke(request);
                break;
            case FriendStatus.ACCEPTED:
                // Calls Welcome and not Accept, so the invite-accepted event is not tracked for a
                // friendship that arrives by push.
                Welcome(other, Notices + "txtRequestAccepted");
                break;
            case FriendStatus.REFUSED:
                // Covers both a request turned down and a friendship ended. Whichever does not
                // apply finds no entry and does nothing, and OnFriendRemoved is raised just for a
                // real friend.
                ForgetRequests(other.userId);
                RemoveFriend(other.userId);
                break;
            case FriendStatus.AWAITING:
                awaitingFriendRequests.RemoveAll(known => known.UserID == other.userId);
                break;
        }
    }

    /// <summary>For a friendship that the player's own step has made.</summary>
    private void Accept(FriendDto other)
    {
        // When the server's answer and a push tell of the same friendship, the first to arrive
        // adds the friend and the second gets false, so nothing is shown or tracked twice.
        if (Welcome(other, Notices + "txtFriendAdded"))
        {
            Analytics.TrackEvent(new AnalyticFriendInviteAcceptedEvent());
        }
    }

    /// <returns>Whether the friend is new.</returns>
    private bool Welcome(FriendDto other, string notice)
    {
        if (AddFriend(other) is not { } friend)
        {
            return false;
        }

        Notify(EClanNotificationState.Positive, friend.UserName, notice);
        OnFriendAdded.Invoke(friend);
        return true;
    }

    /// <returns>Nothing for somebody who is a friend already.</returns>
    private FriendUser? AddFriend(FriendDto other)
    {
        // Comes before the check below, so that leftover requests go even when the user is a
        // friend already.
        ForgetRequests(other.userId);
        if (GetFriend(other.userId) is not null)
        {
            return null;
        }

        // The chat tells no status of somebody who is followed already.
        var friend = new FriendUser(other);
        // For a member of the player's clan the status is therefore taken from the guild module.
        if (GameEngine.Module<IGuildModule>().GetGuildMember(friend.UserID) is { } member)
        {
            friend.UpdateOnlineStatus(member.OnlineStatus, "");
        }

        friendList.Add(friend);
        Chat.AddFriend(friend.UserID);
        return friend;
    }

    private void RemoveFriend(long userID)
    {
        if (GetFriend(userID) is { } friend)
        {
            // The list and the chat are brought up to date before the event, as its listeners,
            // such as the friends screen, read the list again.
            friendList.Remove(friend);
            Chat.RemoveFriend(userID);
            OnFriendRemoved.Invoke(friend);
        }
    }

    private void ForgetRequests(long userID)
    {
        pendingFriendRequests.RemoveAll(request => request.UserID == userID);
        awaitingFriendRequests.RemoveAll(request => request.UserID == userID);
    }

    private void Notify(EClanNotificationState state, string username, string term) =>
        GameEngine.Module<IMenuNotificationModule>().ShowClanNotification(state, config.FriendIcon, username, GameEngine.Platform.Texts[term]);
}
