namespace Fennow.Protocol.Backend;

/// <summary>Where one of the services answers.</summary>
public sealed class ServiceInfo
{
    /// <summary>The name of an <see cref="ERestServiceType"/>.</summary>
    public string serviceName = "";
    public string httpUrl = "";
    public string tcpUrl = "";
    public bool tcpSecured;

    public override string ToString() => DebugText.Pairs(
        (nameof(serviceName), serviceName), (nameof(httpUrl), httpUrl), (nameof(tcpUrl), tcpUrl), (nameof(tcpSecured), tcpSecured));
}
