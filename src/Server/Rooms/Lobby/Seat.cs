using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>An account's place in a room, which outlasts a lost connection.</summary>
internal sealed class Seat(Room room, int actorNumber, Contestant contestant)
{
    public Room Room { get; } = room;

    public RoomPlayer Player { get; } = new(actorNumber, contestant.Player.Id);

    public PlayerId Id { get; } = new(actorNumber);

    public int Account => Player.UserId;

    public Contestant Contestant => contestant;

    /// <summary>The player has shown his token for this match.</summary>
    public bool IsIntroduced { get; set; }

    /// <summary>Nobody has more to say, and each goes to the other player.</summary>
    public Allowance Emotes { get; } = new(perSecond: 2, most: 5);

    /// <summary>How many events of this player have arrived, so that a rejoin can bring the others.</summary>
    public int EventsHeard { get; set; }

    /// <summary>Nothing while the connection is lost.</summary>
    public Peer? Peer { get; private set; }

    /// <summary>Until when the place waits for its player, by <see cref="ServerClock.Elapsed"/>.</summary>
    public long KeptUntil { get; private set; }

    public void Attach(Peer peer)
    {
        Detach(keptUntil: long.MaxValue);
        Peer = peer;
        peer.Seat = this;
    }

    /// <summary>The lobby sends the player out.</summary>
    public void GiveUp() => KeptUntil = 0;

    public void Detach(long keptUntil = 0)
    {
        Peer?.Seat = null;
        (Peer, KeptUntil) = (null, keptUntil);
    }
}
