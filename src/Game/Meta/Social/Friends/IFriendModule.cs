using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>The player's friends, and the requests in both directions. A command returns at once and its outcome comes as an event.</summary>
public interface IFriendModule : IBaseModule
{
    /// <summary>The services have taken the player's request.</summary>
    UEventHandler OnFriendRequestPosted { get; }

    UEventHandler<FriendRequest> OnFriendRequestReceived { get; }

    /// <summary>The services have taken the player's answer.</summary>
    UEventHandler OnFriendRequestAnswered { get; }

    /// <summary>The player's request now waits for an answer.</summary>
    UEventHandler<FriendRequest> OnFriendPending { get; }

    /// <summary>The requests between the two are gone with it.</summary>
    UEventHandler<FriendUser> OnFriendAdded { get; }

    UEventHandler<FriendUser> OnFriendRemoved { get; }

    UEventHandler<FriendUser> OnFriendStatusUpdated { get; }

    UEventHandler<EFriendError> OnFriendRequestError { get; }

    /// <summary>The request still waits.</summary>
    UEventHandler<EFriendError> OnFriendAnswerError { get; }

    UEventHandler<EFriendError> OnFriendRemovedError { get; }

    /// <summary>Pushes may have been missed. The module leaves it to the screens to refresh.</summary>
    UEventHandler OnRefreshNeeded { get; }

    UEventHandler OnFriendRefreshed { get; }

    IReadOnlyList<FriendUser> FriendList { get; }

    /// <summary>The requests that wait for the player's answer.</summary>
    IReadOnlyList<FriendRequest> PendingFriendRequests { get; }

    /// <summary>Until a refresh has succeeded.</summary>
    bool RefreshNeeded { get; }

    /// <summary>Whether there is something to show while a refresh is under way.</summary>
    bool HasState { get; }

    /// <summary>Fetches all anew, in the place of a refresh that is under way. What cannot be fetched stays as it is.</summary>
    FrameTask RefreshFriend();

    void SendFriendRequest(long userId);

    void SendFriendRequest(string username);

    /// <summary>Does nothing without a request of that user.</summary>
    void AnswerFriendRequest(long userId, bool accepted);

    void Unfriend(FriendUser user);

    FriendUser? GetFriend(long userID);

    /// <summary>The player's own request to that user.</summary>
    FriendRequest? GetAwaitingFriendRequest(long userID);

    int GetOnlineFriendCount();
}
