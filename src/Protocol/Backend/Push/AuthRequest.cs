namespace Fennow.Protocol.Backend.Push;

/// <summary>The first message on every connection.</summary>
public sealed class AuthRequest
{
    public string token = "";
    public bool isReconnection;
}
