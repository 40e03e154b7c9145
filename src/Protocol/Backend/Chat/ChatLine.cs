namespace Fennow.Protocol.Backend.Chat;

/// <summary>What somebody has said in a channel.</summary>
public sealed class ChatLine
{
    public string channel = "";

    /// <summary>Rises with each line of the channel.</summary>
    public long number;
    public string sender = "";
    public string text = "";
}
