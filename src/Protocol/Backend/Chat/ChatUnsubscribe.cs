namespace Fennow.Protocol.Backend.Chat;

/// <summary>Asks for no more lines of a channel.</summary>
public sealed class ChatUnsubscribe
{
    public string channel = "";
}
