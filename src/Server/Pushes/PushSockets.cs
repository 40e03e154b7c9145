using System.Collections.Concurrent;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Json;
using Fennow.Server.Accounts;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Pushes;

/// <summary>
/// Tells players what happens without their asking. Who is not connected hears nothing and nothing is kept for him:
/// clients load what they missed when they open their socket.
/// </summary>
internal sealed class PushSockets(GameRules rules, Database database)
{
    private static readonly TimeSpan ping = TimeSpan.FromSeconds(10);

    private readonly ConcurrentDictionary<int, TextSocket> listeners = [];

    // Keeps a socket from being disposed while its successor or a full queue stops it.
    private readonly Lock replacing = new();

    /// <summary>How many players have the game open.</summary>
    public int Count => listeners.Count;

    /// <summary>Who they are.</summary>
    public IEnumerable<int> Players => listeners.Select(static listener => listener.Key);

    public bool IsListening(int player) => listeners.ContainsKey(player);

    /// <summary>Sends a record once the change is stored.</summary>
    public void Send(Transaction state, int player, object record)
    {
        var id = (long)state.Value(
            "INSERT INTO pushes VALUES ($0, 1) ON CONFLICT (player) DO UPDATE SET last = last + 1 RETURNING last", player)!;

        // Written now: the record may hold what the rest of the change goes on to alter.
        var text = TextSocket.Write(JSonConverter.ToJSon(new Message { id = id, type = record.GetType().Name, payload = record }));
        state.AfterCommit(() => Deliver(player, text));
    }

    /// <summary>Serves one socket from its opening to its end.</summary>
    public async Task ServeAsync(HttpContext context)
    {
        // Without an answer to its pings a connection ends: others wait for those who are here.
        var accepted = await context.WebSockets.AcceptWebSocketAsync(new WebSocketAcceptContext { KeepAliveInterval = ping, KeepAliveTimeout = ping });
        await using var socket = new TextSocket(accepted, context);
        if (await PlayerBehindAsync(socket) is not { } player)
        {
            return;
        }

        // A new socket takes the place of the old one: clients open one at each return to the game.
        lock (replacing)
        {
            var old = listeners.GetValueOrDefault(player);
            listeners[player] = socket;
            old?.Stop();
        }

        try
        {
            // All that a client says is that pushes have arrived.
            await socket.ListenAsync(_ => Task.CompletedTask);
        }
        finally
        {
            lock (replacing)
            {
                listeners.TryRemove(KeyValuePair.Create(player, socket));
            }
        }
    }

    private void Deliver(int player, byte[] text)
    {
        lock (replacing)
        {
            listeners.GetValueOrDefault(player)?.Send(text);
        }
    }

    private async Task<int?> PlayerBehindAsync(TextSocket socket)
    {
        var first = await socket.ReceiveGreetingAsync(TimeSpan.FromSeconds(rules.Settings.push.authSeconds));
        return first is null || JSonConverter.Read<Message>(first).Value?.payload is not AuthRequest request ? null : database.Read(state =>
            Sessions.ByToken(state, request.token) is { HasPlayer: true, Player: var player } ? player : default(int?));
    }
}
