namespace Fennow.Protocol.Backend.Chat;

/// <summary>Why the chat has not taken a message.</summary>
public enum EChatRefusal
{
    /// <summary>Also a line that is too long, or that nobody could see.</summary>
    Unreadable,
    NotMember,
    TooFast,
}
