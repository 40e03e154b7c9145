namespace Fennow.Protocol.Backend.Chat;

/// <summary>Asks for the status of these users, at once and at each change.</summary>
public sealed class ChatFollow
{
    public string[] users = [];
}
