/*
 * Signs in on a WebSocket with the login's token and hands out one result per call of NextResult.
 * The constructor returns only once the service lists the account as listening, so no result of a
 * match begun afterwards is missed. One read is started ahead each time: NextResult waits for it
 * and then starts the following one.
 */
using System.Net.WebSockets;
using System.Text;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Json;

namespace Fennow.Game.Tests.Rooms;

/// <summary>The socket on which the game service pushes a scripted player's results.</summary>
internal sealed class PushListener : IDisposable
{
    private readonly ClientWebSocket socket = new();
    /// <summary>
    /// One deadline for the whole life of the listener: connecting, sending and all reads share it.
    /// </summary>
    private readonly CancellationTokenSource patience = new(RunningServices.Patience);

    /// <summary>Always under way: a socket that is not read leaves the services' pings unanswered.</summary>
    private Task<EndOfGamePlayerUpdate> next;

    public PushListener(Login login, RunningServices services)
    {
        var greeting = JSonConverter.ToJSon(new Message { type = nameof(AuthRequest), payload = new AuthRequest { token = login.Token } });
        // Run on the thread pool, so that blocking here cannot hold up a continuation that wants
        // the test's own context.
        Task.Run(async () =>
        {
            await socket.ConnectAsync(new UriBuilder(login.RoomsAddress) { Path = "/game/api" }.Uri, patience.Token);
            await socket.SendAsync(Encoding.ASCII.GetBytes(greeting), WebSocketMessageType.Text, endOfMessage: true, patience.Token);
        }).GetAwaiter().GetResult();
        next = Task.Run(ReceiveAsync);
        Assert.True(SpinWait.SpinUntil(() => services.Host.Services.Pushes.IsListening(login.Account), RunningServices.Patience));
    }

    public EndOfGamePlayerUpdate NextResult()
    {
        var result = next.GetAwaiter().GetResult();
        next = Task.Run(ReceiveAsync);
        return result;
    }

    public void Dispose()
    {
        socket.Dispose();
        patience.Dispose();
    }

    private async Task<EndOfGamePlayerUpdate> ReceiveAsync()
    {
        var text = new StringBuilder();
        var buffer = new byte[4096];
        WebSocketReceiveResult part;
        // A message may arrive in several parts. In ASCII each byte is a character, so none can be
        // split between two of them.
        do
        {
            part = await socket.ReceiveAsync(buffer, patience.Token);
            text.Append(Encoding.ASCII.GetString(buffer, 0, part.Count));
        }
        while (!part.EndOfMessage);

        return Assert.IsType<EndOfGamePlayerUpdate>(JSonConverter.ToObject<Message>(text.ToString())!.payload);
    }
}
