namespace Fennow.Protocol.Backend.Chat;

/// <summary>The answer to a <see cref="ChatSubscribe"/>.</summary>
public sealed class ChatSubscribed
{
    public string channel = "";
    public bool success;

    /// <summary>The past ones, oldest first.</summary>
    public List<ChatLine> lines = [];
}
