using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms;

/// <summary>A client of the real-time service, for as long as its connection lasts. Times are those of <see cref="ServerClock.Elapsed"/>.</summary>
internal sealed class Peer(IPeerConnection connection, RoomSettings settings, long now)
{
    /// <summary>A slow machine or line sends late, and then what it has to say of many seconds at once.</summary>
    private const int SecondsAtOnce = 10;

    private readonly Allowance messages = new(settings.messagesPerSecond, SecondsAtOnce * settings.messagesPerSecond);
    private readonly Allowance bytes = new(settings.bytesPerSecond, SecondsAtOnce * settings.bytesPerSecond);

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
    /// <returns>False when the client sends too much.</returns>
    public bool Hear(int length, long now)
    {
        HeardAt = now;
        MessagesReceived++;
        return messages.TryTake(1, now) && bytes.TryTake(length, now);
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
