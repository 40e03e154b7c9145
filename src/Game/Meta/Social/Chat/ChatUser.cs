using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>What the chat knows of a member or a friend: offline until it tells otherwise.</summary>
public abstract class ChatUser
{
    public EUserOnlineStatus OnlineStatus { get; private set; }

    public string OnlineStatusMessage { get; private set; } = "";

    public bool IsOnline => OnlineStatus > EUserOnlineStatus.Invisible;

    public void UpdateOnlineStatus(EUserOnlineStatus status, string message) => (OnlineStatus, OnlineStatusMessage) = (status, message);
}
