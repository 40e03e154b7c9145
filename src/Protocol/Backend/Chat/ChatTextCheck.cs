namespace Fennow.Protocol.Backend.Chat;

/// <summary>A private message to oneself, which comes back through the word filter.</summary>
public sealed class ChatTextCheck
{
    /// <summary>Comes back as it is, and tells this check from earlier ones.</summary>
    public int number;
    public string text = "";
}
