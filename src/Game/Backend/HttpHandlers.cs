using System.Net;
using System.Net.WebSockets;

namespace Fennow.Game.Backend;

/// <summary>What all connections to the services have in common.</summary>
internal static class HttpHandlers
{
    public static SocketsHttpHandler Create(int maxConnections = int.MaxValue) => new()
    {
        MaxConnectionsPerServer = maxConnections,
        UseCookies = false,
        Proxy = new SystemProxyButForLoopback(),
    };

    /// <summary>Whether a transfer failed on its way, ran out of time, was ended with the game, or had no usable address.</summary>
    public static bool MeansNoAnswer(Exception failure) => failure
        is HttpRequestException or IOException or WebSocketException or OperationCanceledException
        or InvalidOperationException or NotSupportedException or FormatException or ArgumentException;

    /// <summary>A player's proxy cannot reach the services that run inside the game.</summary>
    private sealed class SystemProxyButForLoopback : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
