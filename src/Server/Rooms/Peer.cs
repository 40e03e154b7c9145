using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms;

/// <summary>A client of the real-time service, for as long as its connection lasts. Times are those of the <see cref="ServerClock"/>.</summary>
internal sealed class Peer(IPeerConnection connection, long now)
{
    private const int MostMessagesPerSecond = 1000;

    private long secondBeganAt = now;
    private long messagesBeforeSecond;

    public long OpenedAt { get; } = now;

    public long HeardAt { get; private set; } = now;

    public bool IsOpen { get; private set; } = true;

    public Task Ended => connection.Ended;

    public long MessagesReceived { get; private set; }

    public long MessagesSent { get; private set; }

    /// <summary>0 until the client has shown a token.</summary>
    public int Account { get; set; }

    public string? GameVersion { get; set; }

    public Seat? Seat { get; set; }

    /// <summary>Takes note of a message from the client.</summary>
    /// <returns>False when the client sends too many.</returns>
    public bool Hear(long now)
    {
        if (now - secondBeganAt >= 1000)
        {
            (secondBeganAt, messagesBeforeSecond) = (now, MessagesReceived);
        }

        HeardAt = now;
        return ++MessagesReceived - messagesBeforeSecond <= MostMessagesPerSecond;
    }

    public void Send(ServiceMessage message)
    {
        MessagesSent++;
        connection.Send(Serializer.Serialize(message));
    }

    public void Close()
    {
        IsOpen = false;
        connection.Close();
    }
}
