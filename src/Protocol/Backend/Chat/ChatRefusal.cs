namespace Fennow.Protocol.Backend.Chat;

/// <summary>A message has changed nothing.</summary>
public sealed class ChatRefusal
{
    /// <summary>The name of its record; empty when it could not be read.</summary>
    public string request = "";
}
