using Fennow.Engine;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Pushes;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Chat;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>The socket to the chat: says who the player is, and carries records both ways. Its events come on the game's thread.</summary>
internal sealed class ChatClient(Platform platform) : IDisposable
{
    /// <summary>An open socket is watched by its pings; one that has not opened by now never will.</summary>
    private const double LongestHandshakeSeconds = 15;

    private TextSocket? socket;
    private double handshakeEnd;

    public required Action Connected { get; init; }

    /// <summary>Only after <see cref="Connected"/>.</summary>
    public required Action Disconnected { get; init; }

    public required Action<object> Received { get; init; }

    public bool IsConnected { get; private set; }

    /// <summary>Does nothing while it is connected, or on its way there.</summary>
    public void Connect(ChatConnect hello)
    {
        if (socket is not null && (socket.IsOpen || platform.Clock.RealTime < handshakeEnd))
        {
            return;
        }

        socket?.Dispose();
        handshakeEnd = platform.Clock.RealTime + LongestHandshakeSeconds;
        socket = new TextSocket(platform.Answers) { Opened = () => socket?.Send(ChatEnvelope.Pack(hello)), Received = Hear, Ended = _ => Disconnect() };

        // "https" becomes "wss" this way too.
        socket.Connect($"ws{EndPoints.baseUrl["http".Length..]}{RootPath.Chat}");
    }

    /// <returns>Whether there is a connection; without one the record is not kept.</returns>
    public bool Send(object record)
    {
        if (IsConnected)
        {
            socket?.Send(ChatEnvelope.Pack(record));
        }

        return IsConnected;
    }

    public void Disconnect()
    {
        var wasConnected = IsConnected;
        Dispose();
        if (wasConnected)
        {
            Disconnected();
        }
    }

    public void Dispose()
    {
        socket?.Dispose();
        (socket, IsConnected) = (null, false);
    }

    private void Hear(string text)
    {
        switch (ChatEnvelope.Unpack(text))
        {
            case ChatConnected:
                IsConnected = true;
                Connected();
                break;
            case { } record:
                Received(record);
                break;
            default:
                platform.Log.Warning("The chat has sent something that this game cannot read.");
                break;
        }
    }
}
