using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms;

/// <summary>A client of the real-time service, for as long as its connection lasts. Times are those of <see cref="ServerClock.Elapsed"/>.</summary>
internal sealed class Peer(IPeerConnection connection, RoomSettings settings, long now)
{
    public long OpenedAt { get; } = now;

    public long HeardAt { get; private set; } = now;

    public bool IsOpen { get; private set; } = true;

    public Task Ended => connection.Ended;

    /// <summary>Those that have been answered.</summary>
    public long MessagesReceived { get; set; }

    public long MessagesSent { get; private set; }

    /// <summary>0 until the client has shown a token.</summary>
    public int Account { get; private set; }

    /// <summary>As it was when the client connected.</summary>
    public Circle Circle { get; set; } = new(HasPlayed: false, Friends: new HashSet<int>());

    public string? GameVersion { get; set; }

    public Traffic Traffic { get; set; } = new(settings);

    /// <summary>Whether the client has looked for a room on this connection.</summary>
    public bool HasSearched { get; set; }

    public Seat? Seat { get; set; }

    public void BelongTo(int account)
    {
        Account = account;
        connection.BelongTo(account);
    }

    /// <summary>Takes note of a message from the client.</summary>
    /// <returns>False when the client sends too much.</returns>
    public bool Hear(int length, long now)
    {
        HeardAt = now;
        return Traffic.TryTake(length, now);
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
