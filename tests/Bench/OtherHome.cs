using System.Net;
using System.Net.Sockets;

namespace Fennow.Bench;

/// <summary>Leads connections on to the host from a second address of this machine, as the host shares its work out by address.</summary>
internal sealed class OtherHome : IDisposable
{
    private readonly TcpListener door = new(IPAddress.Loopback, 0);
    private readonly int port;

    /// <param name="port">The host's.</param>
    public OtherHome(int port)
    {
        this.port = port;
        door.Start();
        _ = AcceptAsync();
    }

    /// <summary>Where its clients find the host.</summary>
    public string Root => $"http://{door.LocalEndpoint}";

    public static TcpClient NewSocket() => new(new IPEndPoint(IPAddress.Parse("127.0.0.2"), 0));

    public void Dispose() => door.Dispose();

    private async Task AcceptAsync()
    {
        while (true)
        {
            _ = LeadAsync(await door.AcceptTcpClientAsync());
        }
    }

    private async Task LeadAsync(TcpClient client)
    {
        using (client)
        using (var onwards = NewSocket())
        {
            await onwards.ConnectAsync(IPAddress.Loopback, port);
            var (near, far) = (client.GetStream(), onwards.GetStream());
            await Task.WhenAny(near.CopyToAsync(far), far.CopyToAsync(near));
        }
    }
}
