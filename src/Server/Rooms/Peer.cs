using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms;

/// <summary>A client of the real-time service, for as long as its connection lasts. Times are those of <see cref="ServerClock.Elapsed"/>.</summary>
internal sealed class Peer(IPeerConnection connection, long now)
{
    public long OpenedAt { get; } = now;

    public long HeardAt { get; set; } = now;

    public bool IsOpen { get; private set; } = true;

    public Task Ended => connection.Ended;

    /// <summary>Those that have been answered.</summary>
    public long MessagesReceived { get; set; }

    public long MessagesSent { get; private set; }

    /// <summary>0 until the client has shown a token.</summary>
    public int Account { get; set; }

    public string? GameVersion { get; set; }

    public Seat? Seat { get; set; }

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
