using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Rooms.Plugins;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>Brings players into rooms, keeps one place for each account, and tells each room's plugin what its players do.</summary>
/// <param name="seeds">Gives each room the seed of a generator of its own.</param>
/// <param name="players">The accounts of those who search or play.</param>
internal sealed class RoomLobby(RoomContext context, Random seeds, IReadOnlyCollection<int> players)
{
    /// <summary>Oldest first, as are the searches: who has waited longest is served first.</summary>
    private readonly OrderedDictionary<Room, MatchPlugin> rooms = [];
    private readonly List<Seeker> searches = [];
    private readonly Dictionary<int, Seat> places = [];
    private readonly Pairing pairing = new(context.Rules.Settings.lobby, context.Unpaired, () => players.Count);

    public int RoomCount => rooms.Count;

    public Seat? PlaceOf(int account) => places.GetValueOrDefault(account);

    /// <summary>Answers a client that has connected.</summary>
    public void Answer(Peer peer, Incoming incoming)
    {
        switch (incoming.Message, peer.Seat)
        {
            case (ClientMessage.RaiseEvent raised, { } seat):
                seat.EventsHeard++;
                seat.IsIntroduced |= incoming.IsIntroduction;
                Run(seat.Room, (seat, raised.Code, incoming.Command), static (plugin, what) => plugin.Receive(what.seat, what.Code, what.Command));
                break;
            case (ClientMessage.JoinRandomRoom, not null):
                peer.Send(new ServiceMessage.RandomJoinFailed(EJoinError.AlreadyInRoom, "The client is already in a room."));
                break;
            case (ClientMessage.CreateRoom, not null):
                peer.Send(new ServiceMessage.JoinFailed(EJoinError.AlreadyInRoom, "The client is already in a room."));
                break;
            case (ClientMessage.JoinRandomRoom request, null) when incoming.Contestant is { } contestant:
                JoinRandomRoom(peer, contestant, request.Filter);
                break;
            case (ClientMessage.CreateRoom request, null) when incoming.Contestant is { } contestant:
                CreateRoom(peer, contestant, request.Options ?? new RoomOptions());
                break;
            case (ClientMessage.SetOpen or ClientMessage.SetVisible, { Room.HasBeenJoined: true }):
                // A game closes its room when somebody has come. That one may have left before this arrives.
                break;
            case (ClientMessage.SetOpen request, { Room: var room }) when room.IsOpen != request.IsOpen:
                room.IsOpen = request.IsOpen;
                OfferToSearches(room);
                break;
            case (ClientMessage.SetVisible request, { Room: var room }) when room.IsVisible != request.IsVisible:
                room.IsVisible = request.IsVisible;
                OfferToSearches(room);
                break;
            case (ClientMessage.LeaveRoom, _):
                FailSearchOf(peer);
                Leave(peer);
                peer.Send(new ServiceMessage.BackInLobby());
                break;
        }
    }

    public void Rejoin(Peer peer, Seat seat)
    {
        rooms[seat.Room].PlayerReturns(seat);
        seat.Room.Welcome(peer, seat);
        LeaveSetUp(seat);
    }

    public void Leave(Peer peer)
    {
        if (peer.Seat is { } seat)
        {
            Vacate(seat, hasTimedOut: false);
        }
    }

    public void GiveUpPlaceOf(int account)
    {
        if (PlaceOf(account) is { } seat)
        {
            Vacate(seat, hasTimedOut: false);
        }
    }

    /// <summary>The connection is gone; its place waits for a rejoin.</summary>
    public void Lose(Peer peer)
    {
        searches.RemoveAll(search => search.Peer == peer);
        if (peer.Seat is { } seat)
        {
            seat.Detach(keptUntil: context.Clock.Elapsed + (context.Rules.Settings.room.rejoinSec * 1000L));
            LeaveSetUp(seat);
        }
    }

    public void Advance()
    {
        var now = context.Clock.Elapsed;

        // Backwards, because a room may close.
        for (var i = rooms.Count - 1; i >= 0; i--)
        {
            var (room, plugin) = rooms.GetAt(i);
            if (FindAbandoned(room, now) is { } seat)
            {
                SendOut(seat);
            }
            else if (now >= plugin.Deadline)
            {
                Run(room, static plugin => plugin.PassDeadline());
            }
        }
    }

    /// <summary>Closes all rooms without a word to their plugins, so that nobody wins or loses by it.</summary>
    public void Clear() => Array.ForEach([.. rooms.Keys], Dissolve);

    private static Seat? FindAbandoned(Room room, long now)
    {
        for (var i = 0; i < room.Seats.Count; i++)
        {
            if (now >= room.Seats[i].KeptUntil)
            {
                return room.Seats[i];
            }
        }

        return null;
    }

    private void JoinRandomRoom(Peer peer, Contestant contestant, string? filterText)
    {
        var hasAskedBefore = FailSearchOf(peer);
        if (RoomFilter.Read(filterText) is not { } filter)
        {
            peer.Send(new ServiceMessage.RandomJoinFailed(EJoinError.InvalidFilter, "A filter reads \"C0 = a AND C1 BETWEEN b AND c\"."));
            return;
        }

        var seeker = new Seeker(peer, contestant, filter, HasJustBegun: !hasAskedBefore);
        if (pairing.Choose(seeker, rooms.Keys.Select(SeekerIn).OfType<Seeker>().Concat(searches)) is not { } found)
        {
            searches.Add(seeker);
            return;
        }

        if (searches.Remove(found))
        {
            // Left to wait, both would create a room at the same moment and get the bot.
            Enter(AddRoom(found.Peer, MatchPlan.Ranked(context.Rules, found.Contestant.Player)), found);
        }

        Enter(places[found.Peer.Account].Room, seeker);
    }

    private void CreateRoom(Peer peer, Contestant contestant, RoomOptions options)
    {
        FailSearchOf(peer);
        if (MatchPlan.For(options.plugin, context.Rules, contestant.Player) is not { } plan)
        {
            peer.Send(new ServiceMessage.JoinFailed(EJoinError.PluginRefused, "The plugin is unknown, or not for this player."));
            return;
        }

        var room = AddRoom(peer, plan);
        (room.IsOpen, room.IsVisible) = (options.isOpen, options.isVisible);
        places.Add(peer.Account, room.Enter(peer, contestant, isCreator: true));
        var botDelayMs = plan.IsRanked ? BotDelay.Of(options.secondsBeforeBot, context.Rules, contestant.Player.Matches.Tier) : 0;
        Run(room, botDelayMs, static (plugin, botDelayMs) => plugin.WaitForOpponent(botDelayMs));
        OfferToSearches(room);
    }

    private Room AddRoom(Peer peer, MatchPlan plan)
    {
        var room = new Room(peer.GameVersion);
        plan = context.Arrange?.Invoke(plan) ?? plan;
        rooms.Add(room, new MatchPlugin(room, plan, context, IsAnybodyFree, new Random(plan.Seed ?? seeds.Next())));
        return room;
    }

    /// <summary>Whether somebody without a place in a room has the game open, and may meet others.</summary>
    private bool IsAnybodyFree() =>
        players.Concat(context.Pushes.Players).Any(account => !places.ContainsKey(account) && !context.Unpaired.Has(account));

    /// <returns>Who waits there for an opponent.</returns>
    private Seeker? SeekerIn(Room room) =>
        room is { IsOpen: true, IsVisible: true, IsClosed: false, Seats: [{ Peer: { } peer, Contestant: var contestant }] }
            && rooms[room].WaitsForOpponent ? new Seeker(peer, contestant) : null;

    private void OfferToSearches(Room room)
    {
        if (SeekerIn(room) is { } seeker && pairing.Choose(seeker, searches) is { } taken)
        {
            searches.Remove(taken);
            Enter(room, taken);
        }
    }

    private void Enter(Room room, Seeker seeker)
    {
        places.Add(seeker.Peer.Account, room.Enter(seeker.Peer, seeker.Contestant, isCreator: false));
        Run(room, static plugin => plugin.PlayerEntered());
    }

    /// <returns>Whether there was one.</returns>
    private bool FailSearchOf(Peer peer)
    {
        var hasSearched = searches.RemoveAll(search => search.Peer == peer) > 0;
        if (hasSearched)
        {
            peer.Send(new ServiceMessage.RandomJoinFailed(EJoinError.NoRoomFound, "No room has passed the filter."));
        }

        return hasSearched;
    }

    /// <summary>Events are not repeated. Later a client finds all in the properties, but it cannot make up for a step of the set-up.</summary>
    private void LeaveSetUp(Seat seat)
    {
        if (rooms[seat.Room].IsSettingUp)
        {
            SendOut(seat);
        }
    }

    /// <summary>The player has stayed away for too long.</summary>
    private void SendOut(Seat seat)
    {
        seat.Peer?.Send(new ServiceMessage.BackInLobby());
        Vacate(seat, hasTimedOut: true);
    }

    private void Vacate(Seat seat, bool hasTimedOut)
    {
        places.Remove(seat.Account);
        seat.Room.Remove(seat);
        Run(seat.Room, (seat, hasTimedOut), static (plugin, what) => plugin.PlayerLeft(what.seat, what.hasTimedOut));
        OfferToSearches(seat.Room);
    }

    private void Run(Room room, Action<MatchPlugin> call) => Run(room, call, static (plugin, call) => call(plugin));

    /// <summary>Every call of a plugin goes through here, so that a fault ends that one match and nothing else.</summary>
    private void Run<T>(Room room, T argument, Action<MatchPlugin, T> call)
    {
        var plugin = rooms[room];
        try
        {
            call(plugin, argument);
        }
        catch (Exception fault)
        {
            context.Log($"A room of {plugin.Name} failed and is closed: {fault}");
            plugin.Cancel();
            room.Close();
        }

        room.Publish();
        if (room.IsClosed || room.Seats.Count == 0)
        {
            Dissolve(room);
        }
    }

    private void Dissolve(Room room)
    {
        rooms.Remove(room);
        foreach (var seat in room.Seats)
        {
            places.Remove(seat.Account);
            seat.Peer?.Send(new ServiceMessage.BackInLobby());
            seat.Detach();
        }
    }
}
