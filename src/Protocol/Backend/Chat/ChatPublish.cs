namespace Fennow.Protocol.Backend.Chat;

/// <summary>A line for everybody in a channel, its sender too.</summary>
public sealed class ChatPublish
{
    public string channel = "";
    public string text = "";
}
