using System.Net.WebSockets;
using System.Text;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests;

/// <summary>A client's socket for pushes.</summary>
public sealed class TestSocket : IDisposable
{
    private readonly ClientWebSocket socket = new();
    private readonly CancellationTokenSource patience = new(TimeSpan.FromSeconds(30));

    public static async Task<TestSocket> OpenAsync(string root, string token)
    {
        var opened = new TestSocket();
        var first = new Message { type = nameof(AuthRequest), payload = new AuthRequest { token = token } };
        await opened.socket.ConnectAsync(new Uri(root.Replace("http", "ws") + "/game/api"), opened.patience.Token);
        await opened.socket.SendAsync(Encoding.ASCII.GetBytes(JSonConverter.ToJSon(first)), WebSocketMessageType.Text, true, opened.patience.Token);
        return opened;
    }

    /// <returns>Nothing when the services have ended the socket.</returns>
    public async Task<Message?> NextAsync()
    {
        var buffer = new byte[64 * 1024];
        var length = 0;
        try
        {
            ValueWebSocketReceiveResult part;
            do
            {
                part = await socket.ReceiveAsync(buffer.AsMemory(length), patience.Token);
                length += part.Count;
            }
            while (!part.EndOfMessage);
        }
        catch (WebSocketException)
        {
            return null;
        }

        return JSonConverter.ToObject<Message>(Encoding.ASCII.GetString(buffer, 0, length));
    }

    public void Dispose()
    {
        socket.Dispose();
        patience.Dispose();
    }
}
