namespace Fennow.Protocol.Backend.Chat;

/// <summary>The first message on every connection. The chat answers <see cref="ChatConnected"/>, or ends the connection.</summary>
public sealed class ChatConnect
{
    public const string Version = "1.0";

    public string appId = "";
    public string appVersion = "";

    /// <summary>In decimal, as all users in the chat are named.</summary>
    public string userId = "";
    public string token = "";
}
