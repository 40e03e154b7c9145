using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Fennow.Engine;

namespace Fennow.Game.Backend.Pushes;

/// <summary>
/// One websocket connection for texts, from its opening to its end. Its events come on the game's thread, and none
/// after it is disposed of.
/// </summary>
internal sealed class TextSocket(MainThreadQueue answers) : IDisposable
{
    /// <summary>In bytes. Many times what any push or line needs.</summary>
    private const int LongestMessage = 1024 * 1024;

    /// <summary>Messages that wait for the game's next frames. As long as there are so many, the socket is not read.</summary>
    private const int MostUnread = 100;

    private static readonly TimeSpan ping = TimeSpan.FromSeconds(10);
    private static readonly HttpMessageInvoker handshakes = new(HttpHandlers.Create());

    // A ping that stays unanswered ends the connection: one that died silently would never be reopened otherwise.
    private readonly ClientWebSocket socket = new() { Options = { KeepAliveInterval = ping, KeepAliveTimeout = ping } };
    private readonly CancellationTokenSource end = new();
    private readonly SemaphoreSlim unread = new(MostUnread);
    private readonly Channel<string> outgoing = Channel.CreateUnbounded<string>(new() { SingleReader = true });

    public required Action Opened { get; init; }

    public required Action<string> Received { get; init; }

    /// <summary>With what went wrong, or nothing when the other side closed it properly.</summary>
    public required Action<Exception?> Ended { get; init; }

    public bool IsOpen { get; private set; }

    public void Connect(string address) => answers.Expect(
        () => FailureOf(() => socket.ConnectAsync(new Uri(address), handshakes, end.Token)),
        failure => UnlessDisposed(failure is null ? Begin : () => End(failure)));

    /// <summary>Texts leave in the order in which they were given.</summary>
    public void Send(string text) => outgoing.Writer.TryWrite(text);

    public void Dispose()
    {
        IsOpen = false;
        end.Cancel();
        socket.Dispose();
    }

    private static async Task<Exception?> FailureOf(Func<Task> transfer)
    {
        try
        {
            await transfer();
            return null;
        }
        catch (Exception failure) when (HttpHandlers.MeansNoAnswer(failure))
        {
            return failure;
        }
    }

    private void Begin()
    {
        IsOpen = true;
        _ = Task.Run(async () =>
        {
            var failure = await await Task.WhenAny(FailureOf(ReceiveAllAsync), FailureOf(SendAllAsync));
            answers.Post(() => UnlessDisposed(() => End(failure)));
        });
        Opened();
    }

    private void End(Exception? failure)
    {
        Dispose();
        Ended(failure);
    }

    private void UnlessDisposed(Action act)
    {
        if (!end.IsCancellationRequested)
        {
            act();
        }
    }

    private async Task ReceiveAllAsync()
    {
        var buffer = new byte[4096];
        using var message = new MemoryStream();
        while (await socket.ReceiveAsync(buffer, end.Token) is { MessageType: not WebSocketMessageType.Close } part)
        {
            message.Write(buffer, 0, part.Count);
            if (message.Length > LongestMessage)
            {
                throw new WebSocketException("The other side has sent a message that is too long.");
            }

            if (part.EndOfMessage)
            {
                var text = Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
                message.SetLength(0);
                await unread.WaitAsync(end.Token);
                answers.Post(() =>
                {
                    unread.Release();
                    UnlessDisposed(() => Received(text));
                });
            }
        }
    }

    private async Task SendAllAsync()
    {
        await foreach (var text in outgoing.Reader.ReadAllAsync(end.Token))
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, end.Token);
        }
    }
}
