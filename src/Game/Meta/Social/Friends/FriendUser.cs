using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>A friend of the player: the services' record, and what the chat knows.</summary>
public sealed class FriendUser(FriendDto dto)
{
    public long UserID => dto.userId;

    public string UserName => dto.targetName;

    public FriendStatus Status
    {
        get => dto.status;
        set => dto.status = value;
    }

    public EUserOnlineStatus OnlineStatus { get; private set; }

    public string OnlineStatusMessage { get; private set; } = "";

    public bool IsOnline => OnlineStatus > EUserOnlineStatus.Invisible;

    public void UpdateOnlineStatus(EUserOnlineStatus status, string msg) => (OnlineStatus, OnlineStatusMessage) = (status, msg);
}
