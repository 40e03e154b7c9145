using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>The player's friends, as the navigation bar shows them. Not built yet: a module behind it, so ask whether there is one.</summary>
public interface IFriendModule
{
    event Action<FriendRequest>? OnFriendRequestReceived;

    event Action? OnFriendRequestAnswered;

    event Action? OnFriendRefreshed;

    /// <summary>Those that wait for the player's answer.</summary>
    IReadOnlyList<FriendRequest> PendingFriendRequests { get; }

    FriendUser? GetFriend(long userID);
}

/// <summary>A wish to be friends, of the player or of somebody else.</summary>
public sealed record FriendRequest(FriendDto Dto);
