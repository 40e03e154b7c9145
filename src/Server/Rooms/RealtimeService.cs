using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Pushes;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms;

/// <summary>
/// The door to the lobby and the rooms: it learns who a client is, ends connections that misbehave or fall silent, and
/// lets one thread in at a time. It knows no socket and no timer; time passes for it in <see cref="Advance"/>.
/// </summary>
internal sealed class RealtimeService
{
    private const int LongestSilenceMs = 10_000;
    private const string Stopped = "The services have stopped.";
    private const string TooMuch = "The client sends too much.";

    private readonly Lock entering = new();
    private readonly List<Peer> peers = [];
    private readonly Dictionary<int, Peer> peersByAccount = [];

    /// <summary>Of accounts that have left a moment ago.</summary>
    private readonly Dictionary<int, Traffic> lastTraffic = [];
    private readonly PushSockets pushes;
    private readonly RoomLobby lobby;
    private bool hasStopped;

    /// <param name="seeds">Gives each room the seed of a generator of its own.</param>
    /// <param name="pushes">Who listens to them is online.</param>
    public RealtimeService(RoomContext context, Random seeds, PushSockets pushes)
    {
        Context = context;
        this.pushes = pushes;
        lobby = new RoomLobby(context, seeds, ListOnline);
    }

    /// <summary>A connection has come; raised before its first message is read.</summary>
    public event Action<Peer>? Accepted;

    public RoomContext Context { get; }

    public int RoomCount => lobby.RoomCount;

    private long Now => Context.Clock.Elapsed;

    private Settlements Settlements => Context.Settlements;

    public Peer Accept(IPeerConnection connection)
    {
        lock (entering)
        {
            var peer = new Peer(connection, Context.Rules.Settings.room, Now);
            peers.Add(peer);
            Accepted?.Invoke(peer);
            if (hasStopped)
            {
                Dismiss(peer, Stopped);
            }

            return peer;
        }
    }

    public void Receive(Peer peer, ReadOnlyMemory<byte> bytes)
    {
        lock (entering)
        {
            if (peer.IsOpen && !peer.Hear(bytes.Length, Now))
            {
                Dismiss(peer, TooMuch);
            }

            if (!peer.IsOpen)
            {
                return;
            }
        }

        var incoming = Incoming.Read(bytes, peer.Account, Context.Accounts);
        lock (entering)
        {
            if (!peer.IsOpen)
            {
                return;
            }

            if (incoming is null)
            {
                Dismiss(peer, "A message is too long or cannot be read.");
            }
            else if (incoming.Player is not null && !peer.Traffic.TryTakeSearch(Now))
            {
                Dismiss(peer, TooMuch);
            }
            else
            {
                Answer(peer, incoming);
            }

            peer.MessagesReceived++;
        }
    }

    /// <summary>The connection has ended without a word.</summary>
    public void Lose(Peer peer)
    {
        lock (entering)
        {
            Drop(peer);
        }
    }

    /// <summary>Does all that has become due.</summary>
    /// <returns>Whether there is anybody or anything left to look after.</returns>
    public bool Advance()
    {
        lock (entering)
        {
            var now = Now;
            for (var i = peers.Count - 1; i >= 0; i--)
            {
                var peer = peers[i];
                if (peer.Account == 0 && now - peer.OpenedAt >= Context.Rules.Settings.push.authSeconds * 1000L)
                {
                    Dismiss(peer, "The client has not connected in time.");
                }
                else if (now - peer.HeardAt >= LongestSilenceMs)
                {
                    Drop(peer);
                }
            }

            lobby.Advance();
            Settlements.Advance(now);
            return peers.Count + lobby.RoomCount + Settlements.Count > 0;
        }
    }

    /// <summary>For whoever moves the clock by hand: ends when the settlements under way have ended, well or not.</summary>
    public Task WaitForSettlementsAsync()
    {
        lock (entering)
        {
            return Settlements.Running;
        }
    }

    /// <summary>Closes all rooms without a result, and ends when the clients have been told. Matches that are already over are still settled.</summary>
    public Task StopAsync()
    {
        lock (entering)
        {
            hasStopped = true;
            lobby.Clear();
            Peer[] dismissed = [.. peers];
            Array.ForEach(dismissed, peer => Dismiss(peer, Stopped));
            Settlements.Hurry();
            return Task.WhenAll([Settlements.Running, .. dismissed.Select(peer => peer.Ended)]);
        }
    }

    private void Answer(Peer peer, Incoming incoming)
    {
        switch (incoming.Message)
        {
            case ClientMessage.AskTime asked:
                peer.Send(new ServiceMessage.Time(asked.AskedAt, Context.Clock.Timestamp));
                break;
            case ClientMessage.Disconnect:
                lobby.Leave(peer);
                Drop(peer);
                break;
            case ClientMessage.Connect connect when peer.Account == 0:
                Connect(peer, connect, incoming);
                break;
            case ClientMessage.Rejoin rejoin when peer.Account == 0:
                Rejoin(peer, rejoin, incoming);
                break;
            case ClientMessage.Connect or ClientMessage.Rejoin:
            case not null when peer.Account == 0:
                Dismiss(peer, "A client connects first, and only once.");
                break;
            case not null:
                lobby.Answer(peer, incoming);
                break;
        }
    }

    private void Connect(Peer peer, ClientMessage.Connect connect, Incoming incoming)
    {
        if (Authenticate(peer, incoming) is not { } account)
        {
            return;
        }

        lobby.GiveUpPlaceOf(account);
        Settlements.KeepQuietFor(account);
        Admit(peer, account);
        peer.GameVersion = connect.GameVersion;
        peer.Send(new ServiceMessage.Connected(new LobbyStatistics(lobby.CountOnline(peer), lobby.RoomCount)));
    }

    private void Rejoin(Peer peer, ClientMessage.Rejoin rejoin, Incoming incoming)
    {
        if (Authenticate(peer, incoming) is not { } account)
        {
            return;
        }

        if (lobby.PlaceOf(account) is not { } seat || seat.Room.Name != rejoin.Room)
        {
            Dismiss(peer, "The room is gone, or keeps no place for this account.");
            return;
        }

        peer.GameVersion = seat.Room.GameVersion;
        lobby.Rejoin(peer, seat);
        Admit(peer, account);
    }

    private int? Authenticate(Peer peer, Incoming incoming)
    {
        if (incoming is { Account: { } account, Circle: { } circle })
        {
            peer.Circle = circle;
            return account;
        }

        peer.Send(new ServiceMessage.AuthenticationFailed("The access token is not known."));
        Drop(peer);
        return null;
    }

    private void Admit(Peer peer, int account)
    {
        if (peersByAccount.TryGetValue(account, out var earlier))
        {
            Dismiss(earlier, "The account has connected again.");
        }

        peer.BelongTo(account);
        peersByAccount.Add(account, peer);
        if (lastTraffic.Remove(account, out var traffic))
        {
            peer.Traffic = traffic;
        }
    }

    private void Dismiss(Peer peer, string reason)
    {
        peer.Send(new ServiceMessage.Closed(reason));
        lobby.Leave(peer);
        Drop(peer);
    }

    private void Drop(Peer peer)
    {
        if (peers.Remove(peer))
        {
            if (peersByAccount.Remove(peer.Account))
            {
                NoteTraffic(peer);
            }

            lobby.Lose(peer);
            peer.Close();
        }
    }

    private void NoteTraffic(Peer peer)
    {
        var now = Now;
        foreach (var (account, traffic) in lastTraffic)
        {
            if (traffic.HasRested(now))
            {
                lastTraffic.Remove(account);
            }
        }

        lastTraffic[peer.Account] = peer.Traffic;
    }

    /// <summary>Who is connected to the rooms alone has no game open that would hear of anything.</summary>
    private IEnumerable<OnlinePlayer> ListOnline() => pushes.Listeners.Concat(peersByAccount.Values
        .Where(peer => !pushes.IsListening(peer.Account))
        .Select(static peer => new OnlinePlayer(peer.Account, peer.Circle.HasPlayed, HasGameOpen: false, IsProven: true)));
}
