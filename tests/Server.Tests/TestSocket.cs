/*
 * Lets a test speak with the server over a websocket. Opening connects and at once sends a first
 * text, which for the pushes is the request that carries the token. After that a test sends texts
 * and reads answers one by one, with nothing in place of an answer once the socket has ended.
 */
using System.Net.WebSockets;
using System.Text;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests;

/// <summary>A client's websocket for texts.</summary>
public sealed class TestSocket : IDisposable
{
    private readonly ClientWebSocket socket = new();
    /// <summary>
    /// Runs from the creation of the socket and covers its whole life, not each call anew.
    /// </summary>
    private readonly CancellationTokenSource patience = new(TimeSpan.FromSeconds(30));

    /// <summary>The one for pushes.</summary>
    public static Task<TestSocket> OpenAsync(string root, string token) =>
        OpenAsync(root, "/game/api", JSonConverter.ToJSon(new Message { type = nameof(AuthRequest), payload = new AuthRequest { token = token } }));

    public static async Task<TestSocket> OpenAsync(string root, string path, string firstText)
    {
        var opened = new TestSocket();
        // Turns http into ws, and with it https into wss.
        await opened.socket.ConnectAsync(new Uri(root.Replace("http", "ws") + path), opened.patience.Token);
        await opened.SendAsync(firstText);
        return opened;
    }

    public Task SendAsync(string text) => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, patience.Token);

    /// <inheritdoc cref="NextTextAsync"/>
    public async Task<Message?> NextAsync() => JSonConverter.ToObject<Message>(await NextTextAsync() ?? "");

    /// <returns>Nothing when the services have ended the socket.</returns>
    public async Task<string?> NextTextAsync()
    {
        var buffer = new byte[64 * 1024];
        var length = 0;
        try
        {
            ValueWebSocketReceiveResult part;
            do
            {
                // A message may come in several parts, each of which is put behind the last.
                part = await socket.ReceiveAsync(buffer.AsMemory(length), patience.Token);
                length += part.Count;
            }
            while (!part.EndOfMessage);
        }
        catch (WebSocketException)
        {
            // A broken connection counts as an end. Running out of patience throws another
            // exception and so fails the test.
            return null;
        }

        // A close frame brings no bytes, and so it too becomes null.
        return length > 0 ? Encoding.ASCII.GetString(buffer, 0, length) : null;
    }

    public void Dispose()
    {
        socket.Dispose();
        patience.Dispose();
    }
}
