using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Tests;

/// <summary>
/// The network between a game and its services. It passes everything on, sockets included, until the test cuts it or
/// answers in the services' place. A route is any part of a request's method and path, such as "POST /shop".
/// </summary>
public sealed partial class TestProxy : IDisposable
{
    private readonly Uri services;
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentQueue<string> requests = new();
    private readonly ConcurrentDictionary<string, byte[]> answers = new();
    private readonly ConcurrentBag<TcpClient> connections = [];
    private readonly ConcurrentDictionary<string, string> lost = new();
    private string? losing;

    public TestProxy(Uri services)
    {
        this.services = services;
        listener.Start();
        Root = $"http://{listener.LocalEndpoint}";
        _ = Task.Run(AcceptAsync);
    }

    public event Action? WasCut;

    public event Action? WasMended;

    /// <summary>The address under which the game finds the services.</summary>
    public string Root { get; }

    /// <summary>Method and path of every request so far, such as "GET /versions".</summary>
    public IReadOnlyCollection<string> Requests => requests;

    /// <summary>No request gets an answer any more, and open sockets break.</summary>
    public void Cut()
    {
        Drop("/");
        HangUp();
        WasCut?.Invoke();
    }

    /// <summary>Requests of this route get no answer.</summary>
    public void Drop(string route) => answers[route] = [];

    /// <summary>The services act on requests of this route, but the first answer to each that changes something gets lost.</summary>
    public void LoseAnswers(string route = "/") => losing = route;

    /// <summary>Method and path of each request whose answer got lost.</summary>
    public IEnumerable<string> Lost => lost.Values;

    /// <summary>Requests of this route get this answer and never reach the services. With a space at its end, it does not mean longer routes.</summary>
    public void Answer(string route, int status, string body = "") => answers[route] =
        Encoding.UTF8.GetBytes($"HTTP/1.1 {status} Test\r\nConnection: close\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}");

    /// <summary>Everything is passed on again.</summary>
    public void Mend()
    {
        answers.Clear();
        losing = null;
        WasMended?.Invoke();
    }

    public void Dispose()
    {
        listener.Dispose();
        HangUp();
    }

    private void HangUp()
    {
        while (connections.TryTake(out var connection))
        {
            connection.Dispose();
        }
    }

    // This and the relays end with the error of their closed socket, for which nobody waits.
    private async Task AcceptAsync()
    {
        while (true)
        {
            _ = RelayAsync(await listener.AcceptTcpClientAsync());
        }
    }

    private async Task RelayAsync(TcpClient accepted)
    {
        using var game = accepted;
        using var server = new TcpClient { NoDelay = true };
        game.NoDelay = true;
        connections.Add(game);
        await server.ConnectAsync(services.Host, services.Port);
        var isAnswerLost = false;
        await Task.WhenAny(PassRequestsAsync(), PassAnswersAsync());

        async Task PassRequestsAsync()
        {
            var buffer = new byte[16 * 1024];
            while (await game.GetStream().ReadAsync(buffer) is > 0 and var length)
            {
                // The game sends a request only after the last answer, so a request always begins a read.
                var text = Encoding.ASCII.GetString(buffer, 0, length);
                if (RequestLine().Match(text) is { Success: true, Value: var request })
                {
                    requests.Enqueue(request);
                    if (answers.FirstOrDefault(entry => $"{request} ".Contains(entry.Key, StringComparison.Ordinal)).Value is { } answer)
                    {
                        await game.GetStream().WriteAsync(answer);
                        return;
                    }

                    isAnswerLost = losing is { } route && request.Contains(route, StringComparison.Ordinal)
                        && ChangeId().Match(text) is { Success: true, Value: var id } && lost.TryAdd(id, request);
                }

                await server.GetStream().WriteAsync(buffer.AsMemory(0, length));
            }
        }

        async Task PassAnswersAsync()
        {
            var buffer = new byte[16 * 1024];
            while (await server.GetStream().ReadAsync(buffer) is > 0 and var length && !isAnswerLost)
            {
                await game.GetStream().WriteAsync(buffer.AsMemory(0, length));
            }
        }
    }

    [GeneratedRegex(@"^[A-Z]+ /\S*(?= HTTP/)")]
    private static partial Regex RequestLine();

    [GeneratedRegex($"(?<={RequestId.Header}: )\\S+", RegexOptions.IgnoreCase)]
    private static partial Regex ChangeId();
}
