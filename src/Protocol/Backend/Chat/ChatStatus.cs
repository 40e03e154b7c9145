using Fennow.Protocol.Backend.Social;

namespace Fennow.Protocol.Backend.Chat;

/// <summary>How a followed user is there. Sent to the chat, it sets the sender's own.</summary>
public sealed class ChatStatus
{
    /// <summary>Not read by the chat, which knows the sender.</summary>
    public string user = "";
    public EUserOnlineStatus status;
    public string? message;
}
