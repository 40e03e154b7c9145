using System.Buffers;
using System.Net.WebSockets;
using System.Threading.Channels;
using Fennow.Game.Backend;

namespace Fennow.Game.Match.Protocol.Client;

/// <summary>A websocket to the real-time service. Other threads move its messages; the game's thread never waits for it.</summary>
public sealed class SocketConnection : IRealtimeConnection
{
    private const int ChunkBytes = 4096;

    /// <summary>Many times what a room has to tell at once.</summary>
    private const int LongestMessage = 1024 * 1024;

    /// <summary>Messages that wait for the game's next frames. As long as there are so many, the socket is not read.</summary>
    private const int MostUnread = 200;

    private static readonly TimeSpan timeForLastMessages = TimeSpan.FromSeconds(2);
    private static readonly HttpMessageInvoker handshakes = new(HttpHandlers.Create());

    private readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private readonly Channel<byte[]> incoming = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostUnread) { SingleReader = true });
    private readonly CancellationTokenSource end = new();

    public SocketConnection(string address) => _ = Task.Run(() => RunAsync(address));

    public bool HasEnded => incoming.Reader.Completion.IsCompleted;

    public void Send(byte[] message) => outgoing.Writer.TryWrite(message);

    public byte[]? Receive() => incoming.Reader.TryRead(out var message) ? message : null;

    public void Dispose()
    {
        outgoing.Writer.TryComplete();
        end.CancelAfter(timeForLastMessages);
    }

    private static async Task UntilItBreaksAsync(Func<Task> transfer)
    {
        try
        {
            await transfer();
        }
        catch (Exception failure) when (HttpHandlers.MeansNoAnswer(failure))
        {
            // The game learns that the connection has ended; the reason would change nothing.
        }
    }

    private async Task RunAsync(string address)
    {
        // The client asks for the time every few seconds, which keeps the connection alive.
        using var socket = new ClientWebSocket { Options = { KeepAliveInterval = TimeSpan.Zero } };
        await UntilItBreaksAsync(async () =>
        {
            await socket.ConnectAsync(new Uri(address), handshakes, end.Token);
            _ = UntilItBreaksAsync(() => SendAllAsync(socket));
            await ReceiveAllAsync(socket);
        });
        outgoing.Writer.TryComplete();
        incoming.Writer.TryComplete();
    }

    private async Task SendAllAsync(WebSocket socket)
    {
        await foreach (var message in outgoing.Reader.ReadAllAsync())
        {
            await socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, end.Token);
        }

        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end.Token);
    }

    private async Task ReceiveAllAsync(WebSocket socket)
    {
        var message = new ArrayBufferWriter<byte>(ChunkBytes);
        while (await socket.ReceiveAsync(message.GetMemory(ChunkBytes), end.Token) is { MessageType: not WebSocketMessageType.Close } part)
        {
            message.Advance(part.Count);
            if (message.WrittenCount > LongestMessage)
            {
                throw new WebSocketException("The service has sent a message that is too long.");
            }

            if (part.EndOfMessage)
            {
                await incoming.Writer.WriteAsync(message.WrittenSpan.ToArray(), end.Token);
                message.ResetWrittenCount();
            }
        }
    }
}
