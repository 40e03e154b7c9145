namespace Fennow.Protocol.Backend.Chat;

/// <summary>Asks for the lines of a channel. Each is answered with one <see cref="ChatSubscribed"/>.</summary>
public sealed class ChatSubscribe
{
    public string channel = "";

    /// <summary>How many past lines come first.</summary>
    public int history;
}
