namespace Fennow.Protocol.Backend.Chat;

/// <summary>A message has changed nothing.</summary>
public sealed class ChatRefusal
{
    /// <summary>The name of its record; empty when it could not be read.</summary>
    public string request = "";
    public EChatRefusal reason;

    /// <summary>That of a refused line, for its sender to have back.</summary>
    public string text = "";
}
