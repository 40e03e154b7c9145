namespace Fennow.Protocol.Backend.Chat;

/// <summary>Ends the following of these users, however often it was asked for.</summary>
public sealed class ChatUnfollow
{
    public string[] users = [];
}
