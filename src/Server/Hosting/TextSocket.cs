using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Fennow.Server.Hosting;

/// <summary>One client's open socket. Texts leave in the order in which they were given.</summary>
internal sealed class TextSocket : IAsyncDisposable
{
    /// <summary>In bytes. The longest that a game sends names all friends of its player.</summary>
    private const int LongestMessage = 64 * 1024;

    /// <summary>A stranger makes the host keep no more than this.</summary>
    private const int LongestGreeting = 4 * 1024;

    /// <summary>In bytes. A client for which more is waiting does not read what it is sent. The past lines of a clan take up to half of it.</summary>
    private const int MostWaiting = 128 * 1024;

    private readonly WebSocket socket;
    private readonly CancellationTokenSource end;
    private readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private readonly byte[] buffer = new byte[4096];
    private int waiting;

    /// <param name="context">Of the request that the socket has grown from.</param>
    public TextSocket(WebSocket socket, HttpContext context)
    {
        (this.socket, Budget) = (socket, AddressBudget.Of(context));
        var services = context.RequestServices.GetRequiredService<IHostApplicationLifetime>();
        end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, services.ApplicationStopping);
    }

    public AddressBudget Budget { get; }

    /// <summary>One that many are sent is written once. Json is plain ASCII.</summary>
    public static byte[] Write(string json) => Encoding.ASCII.GetBytes(json);

    /// <summary>A client that does not keep up loses its socket, and loads what it missed when it opens the next.</summary>
    public void Send(byte[] text)
    {
        // A single text may be longer.
        if (Interlocked.Add(ref waiting, text.Length) - text.Length > MostWaiting || !outgoing.Writer.TryWrite(text))
        {
            Stop();
        }
    }

    /// <summary>Ends the socket; whoever listens to it returns.</summary>
    public void Stop() => end.Cancel();

    /// <summary>Hands over what the client says, one text after the other, until the socket ends.</summary>
    public async Task ListenAsync(Func<string, Task> hear)
    {
        var sending = SendAllAsync();
        try
        {
            while (await ReceiveAsync(Timeout.InfiniteTimeSpan, LongestMessage) is { } text)
            {
                await hear(text);
            }
        }
        finally
        {
            Stop();
            await sending;
        }
    }

    /// <summary>The first text, by which the client says who it is.</summary>
    /// <returns>Nothing when the socket has ended, the time is over, or the message is too long.</returns>
    public Task<string?> ReceiveGreetingAsync(TimeSpan patience) => ReceiveAsync(patience, LongestGreeting);

    private async Task<string?> ReceiveAsync(TimeSpan patience, int longest)
    {
        using var time = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        time.CancelAfter(patience);
        var text = new MemoryStream();
        try
        {
            await Budget.TrySpendAsync(AddressBudget.PriceOfRequest, time.Token);
            WebSocketReceiveResult part;
            do
            {
                part = await socket.ReceiveAsync(buffer, time.Token);
                text.Write(buffer, 0, part.Count);
            }
            while (!part.EndOfMessage && text.Length <= longest);

            return part.MessageType == WebSocketMessageType.Text && part.EndOfMessage ? Encoding.UTF8.GetString(text.ToArray()) : null;
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException)
        {
            return null;
        }
    }

    public async ValueTask DisposeAsync()
    {
        outgoing.Writer.TryComplete();
        try
        {
            if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            {
                using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
            }
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException)
        {
            // The client left first.
        }

        socket.Dispose();
        end.Dispose();
    }

    private async Task SendAllAsync()
    {
        try
        {
            await foreach (var text in outgoing.Reader.ReadAllAsync(end.Token))
            {
                await socket.SendAsync(text, WebSocketMessageType.Text, endOfMessage: true, end.Token);
                Interlocked.Add(ref waiting, -text.Length);
            }
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException)
        {
            Stop();
        }
    }
}
