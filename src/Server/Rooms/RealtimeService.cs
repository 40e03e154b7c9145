using Fennow.Protocol.Match.Realtime;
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

    private readonly Lock entering = new();
    private readonly HashSet<Peer> peers = [];
    private readonly Dictionary<int, Peer> peersByAccount = [];
    private readonly RoomLobby lobby;
    private bool hasStopped;

    /// <param name="seeds">Gives each room the seed of a generator of its own.</param>
    public RealtimeService(RoomContext context, Random seeds)
    {
        Context = context;
        lobby = new RoomLobby(context, seeds, peersByAccount.Keys);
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
            var peer = new Peer(connection, Now);
            peers.Add(peer);
            Accepted?.Invoke(peer);
            if (hasStopped)
            {
                Dismiss(peer, Stopped);
            }

            return peer;
        }
    }

    /// <returns>What the message takes from the budget of its sender's address.</returns>
    public int Receive(Peer peer, ReadOnlyMemory<byte> bytes)
    {
        var incoming = Incoming.Read(bytes, peer.Account, Context.Accounts);
        lock (entering)
        {
            peer.HeardAt = Now;
            if (peer.IsOpen && incoming is null)
            {
                Dismiss(peer, "A message is too long or cannot be read.");
            }
            else if (peer.IsOpen)
            {
                Answer(peer, incoming!);
            }

            peer.MessagesReceived++;
        }

        return Incoming.PriceOf(incoming, bytes.Length);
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
            foreach (var peer in peers)
            {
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
        peer.Send(new ServiceMessage.Connected(new LobbyStatistics(CountOnline(), lobby.RoomCount)));
    }

    /// <summary>All who have the game open. After a short break of the line, a game may search before it listens to pushes again.</summary>
    private int CountOnline() => Context.Pushes.Count + peersByAccount.Keys.Count(account => !Context.Pushes.IsListening(account));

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
        if (incoming.Account is null)
        {
            peer.Send(new ServiceMessage.AuthenticationFailed("The access token is not known."));
            Drop(peer);
        }

        return incoming.Account;
    }

    private void Admit(Peer peer, int account)
    {
        if (peersByAccount.TryGetValue(account, out var earlier))
        {
            Dismiss(earlier, "The account has connected again.");
        }

        peer.Account = account;
        peersByAccount.Add(account, peer);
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
            peersByAccount.Remove(peer.Account);
            lobby.Lose(peer);
            peer.Close();
        }
    }
}
