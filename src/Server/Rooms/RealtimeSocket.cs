using System.Buffers;
using System.Net.WebSockets;
using System.Threading.Channels;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Hosting;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Rooms;

/// <summary>One client's websocket to the real-time service. Messages leave in the order in which they were given.</summary>
internal sealed class RealtimeSocket(WebSocket socket, AddressBudget budget, CancellationTokenSource end) : IPeerConnection
{
    private const int ChunkBytes = 4096;

    /// <summary>A client for which more is waiting does not read what it is sent.</summary>
    private const int MostWaitingBytes = 1024 * 1024;

    private static readonly TimeSpan timeForLastMessages = TimeSpan.FromSeconds(1);

    private readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private readonly TaskCompletionSource ended = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private int waitingBytes;

    public Task Ended => ended.Task;

    /// <summary>Serves one socket from its opening to its end.</summary>
    public static async Task ServeAsync(HttpContext context, RealtimeService service)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        using var end = new CancellationTokenSource();
        await new RealtimeSocket(socket, AddressBudget.Of(context), end).RunAsync(service);
    }

    public void Send(byte[] message)
    {
        if (Interlocked.Add(ref waitingBytes, message.Length) - message.Length > MostWaitingBytes)
        {
            Close();
        }

        outgoing.Writer.TryWrite(message);
    }

    public void Close()
    {
        if (outgoing.Writer.TryComplete())
        {
            end.CancelAfter(timeForLastMessages);
        }
    }

    private static async Task UntilItBreaksAsync(Task transfer)
    {
        try
        {
            await transfer;
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException or IOException)
        {
            // The client has left first, or took too long to leave.
        }
    }

    private async Task RunAsync(RealtimeService service)
    {
        var peer = service.Accept(this);
        var sending = UntilItBreaksAsync(SendAllAsync());
        try
        {
            await UntilItBreaksAsync(ReceiveAllAsync(service, peer));
        }
        finally
        {
            service.Lose(peer);
            ended.SetResult();
            await sending;
        }
    }

    private async Task ReceiveAllAsync(RealtimeService service, Peer peer)
    {
        var message = new ArrayBufferWriter<byte>(ChunkBytes);
        while (await socket.ReceiveAsync(message.GetMemory(ChunkBytes), end.Token) is { MessageType: not WebSocketMessageType.Close } part)
        {
            // One that is too long is refused as soon as that shows, before all of it is in memory.
            message.Advance(part.Count);
            if (part.EndOfMessage || message.WrittenCount > ClientMessage.LongestBytes)
            {
                var price = service.Receive(peer, message.WrittenMemory);
                message.ResetWrittenCount();
                await budget.TrySpendAsync(price, end.Token);
            }
        }
    }

    private async Task SendAllAsync()
    {
        await foreach (var message in outgoing.Reader.ReadAllAsync())
        {
            await socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, end.Token);
            Interlocked.Add(ref waitingBytes, -message.Length);
        }

        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end.Token);
    }
}
