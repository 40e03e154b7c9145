using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Rooms.Plugins;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>Brings players into rooms, keeps one place for each account, and tells each room's plugin what its players do.</summary>
/// <param name="seeds">Gives each room the seed of a generator of its own.</param>
internal sealed class RoomLobby(RoomContext context, Random seeds)
{
    /// <summary>How often a room that keeps the bot away looks whether that is still of use.</summary>
    private const int PatienceStepMs = 500;

    /// <summary>A game asks again after this time, and then takes whoever is there.</summary>
    private const int FirstRequestMs = 2000;

    /// <summary>Oldest first, as are the searches: who has waited longest is served first.</summary>
    private readonly OrderedDictionary<Room, MatchPlugin> rooms = [];
    private readonly List<Search> searches = [];
    private readonly Dictionary<int, Seat> places = [];

    public int RoomCount => rooms.Count;

    private LobbySettings Settings => context.Rules.Settings.lobby;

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
            case (ClientMessage.SetOpen request, { Room: var room }) when room.IsOpen != request.IsOpen:
                room.IsOpen = request.IsOpen;
                if (room is { IsOpen: false, HasToldPatience: true } && rooms[room].WaitsForOpponent)
                {
                    // Its player does not want to wait.
                    rooms[room].PutBotOff(0);
                }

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
                Run(room, (Lobby: this, Room: room, Now: now), static (plugin, what) => what.Lobby.PassDeadline(what.Room, plugin, what.Now));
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
        FailSearchOf(peer);
        if (context.Unpaired.Has(peer.Account))
        {
            return;
        }

        if (RoomFilter.Read(filterText) is not { } filter)
        {
            peer.Send(new ServiceMessage.RandomJoinFailed(EJoinError.InvalidFilter, "A filter reads \"C0 = a AND C1 BETWEEN b AND c\"."));
            return;
        }

        var search = new Search(peer, contestant, filter)
        {
            Least = peer.HasSearched ? Closeness.Newcomer : ClosestToCome(peer, context.Clock.Elapsed + FirstRequestMs) ?? Closeness.Newcomer,
        };
        peer.HasSearched = true;
        var takesAnybody = AreFewOnline(peer);
        if (rooms.Keys.Where(room => Takes(room, search, takesAnybody)).MaxBy(room => search.ClosenessOf(room.Seats[0].Peer)) is { } found)
        {
            Enter(found, search);
        }
        else if (searches.Where(other => Meet(search, other, takesAnybody)).MaxBy(other => search.ClosenessOf(other.Peer)) is { } other)
        {
            // Left to wait, both would create a room at the same moment and get the bot.
            searches.Remove(other);
            var room = AddRoom(other.Peer, other.Contestant, MatchPlan.Ranked(context.Rules, other.Contestant.Player));
            Enter(room, other);
            Enter(room, search);
        }
        else
        {
            searches.Add(search);
        }
    }

    private void CreateRoom(Peer peer, Contestant contestant, RoomOptions options)
    {
        FailSearchOf(peer);
        if (MatchPlan.For(options.plugin, context.Rules, contestant.Player) is not { } plan)
        {
            peer.Send(new ServiceMessage.JoinFailed(EJoinError.PluginRefused, "The plugin is unknown, or not for this player."));
            return;
        }

        var room = AddRoom(peer, contestant, plan);
        (room.IsOpen, room.IsVisible) = (options.isOpen, options.isVisible);
        places.Add(peer.Account, room.Enter(peer, contestant, isCreator: true));
        var botDelayMs = plan.IsRanked ? BotDelay.Of(options.secondsBeforeBot, context.Rules, room.Standing.Tier, isAlone: context.Online.Count <= 1) : 0;
        Run(room, botDelayMs, static (plugin, botDelayMs) => plugin.Created(botDelayMs));
        OfferToSearches(room);
        if (botDelayMs > 0 && !room.IsClosed && IsWorthWaiting(room, rooms[room], context.Clock.Elapsed))
        {
            // At once: the game tells the friends for whom it waits.
            TellPatience(room, context.Clock.Elapsed);
        }
    }

    private Room AddRoom(Peer peer, Contestant contestant, MatchPlan plan)
    {
        var room = new Room(peer.GameVersion, Standing.Of(contestant.Player)) { PatienceEndsAt = context.Clock.Elapsed + (Settings.patienceSec * 1000L) };
        plan = context.Arrange?.Invoke(plan) ?? plan;
        rooms.Add(room, new MatchPlugin(room, plan, context, new Random(plan.Seed ?? seeds.Next())));
        return room;
    }

    private bool IsOnOffer(Room room) =>
        room is { IsOpen: true, IsVisible: true, IsClosed: false } && rooms.TryGetValue(room, out var plugin) && plugin.WaitsForOpponent;

    private bool Takes(Room room, Search search, bool takesAnybody) =>
        IsOnOffer(room) && room.GameVersion == search.Peer.GameVersion && search.Accepts(room.Seats[0].Peer)
        && (takesAnybody || search.IsFriend(room.Seats[0].Peer) || search.Suits(room.Standing)) && !context.Unpaired.Has(room.Seats[0].Account);

    private static bool Meet(Search one, Search other, bool takesAnybody) =>
        one.Peer.GameVersion == other.Peer.GameVersion && one.Accepts(other.Peer) && other.Accepts(one.Peer)
        && (takesAnybody || one.IsFriend(other.Peer) || (one.Suits(other.Standing) && other.Suits(one.Standing)));

    /// <summary>Then nobody is left alone for the sake of a fair match. Those who have played do not count newcomers.</summary>
    private bool AreFewOnline(Peer peer) => context.Online.CountOf(onlyRegulars: peer.Circle.HasPlayed) <= Settings.fewPlayers;

    /// <summary>What the closest is to the player who might join: a friend, or anybody else where few are online.</summary>
    /// <param name="soon">Until when that would be of use.</param>
    private Closeness? ClosestToCome(Peer peer, long soon)
    {
        var circle = peer.Circle;
        if (circle.Friends.Any(friend => context.Online.Find(friend) is { } online && MightJoin(peer, online, soon)))
        {
            return Closeness.Friend;
        }

        return context.Online.ListFew(Settings.fewPlayers, onlyRegulars: circle.HasPlayed)
            .Where(other => MightJoin(peer, other, soon))
            .Max(other => (Closeness?)circle.ClosenessOf(other.Account, other.HasPlayed));
    }

    private bool MightJoin(Peer peer, OnlinePlayer other, long soon) =>
        other is { HasGameOpen: true, MayBePaired: true } && other.Account != peer.Account && context.Unpaired.EndOf(other.Account) < soon
        && (PlaceOf(other.Account) is not { } seat || rooms[seat.Room].IsAboutToEnd);

    private void PassDeadline(Room room, MatchPlugin plugin, long now)
    {
        if (IsWorthWaiting(room, plugin, now))
        {
            plugin.PutBotOff(PatienceStepMs);
            TellPatience(room, now);
        }
        else
        {
            plugin.PassDeadline();
        }
    }

    /// <summary>Among few players, a room waits on while one of them has nothing else to do, or soon will not.</summary>
    private bool IsWorthWaiting(Room room, MatchPlugin plugin, long now) =>
        plugin.WaitsForOpponent && room.IsOpen && now < room.PatienceEndsAt
        && room.Seats[0] is { Peer: { } peer } && AreFewOnline(peer) && !context.Unpaired.Has(peer.Account)
        && ClosestToCome(peer, room.PatienceEndsAt) is not null;

    private static void TellPatience(Room room, long now)
    {
        if (!room.HasToldPatience)
        {
            room.HasToldPatience = true;
            room.Seats[0].Peer?.Send(new ServiceMessage.SearchGoesOn((int)((room.PatienceEndsAt - now) / 1000) + 1));
        }
    }

    private void OfferToSearches(Room room)
    {
        if (IsOnOffer(room) && searches.Where(search => Takes(room, search, AreFewOnline(search.Peer))).MaxBy(search => search.ClosenessOf(room.Seats[0].Peer)) is { } taken)
        {
            searches.Remove(taken);
            Enter(room, taken);
        }
    }

    private void Enter(Room room, Search search)
    {
        places.Add(search.Peer.Account, room.Enter(search.Peer, search.Contestant, isCreator: false));
        Run(room, static plugin => plugin.PlayerEntered());
    }

    private void FailSearchOf(Peer peer)
    {
        if (searches.RemoveAll(search => search.Peer == peer) > 0)
        {
            peer.Send(new ServiceMessage.RandomJoinFailed(EJoinError.NoRoomFound, "No room has passed the filter."));
        }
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

    /// <summary>A request to join that has found no room yet.</summary>
    private sealed record Search(Peer Peer, Contestant Contestant, RoomFilter Filter)
    {
        public Standing Standing { get; } = Standing.Of(Contestant.Player);

        /// <summary>Leaves others waiting for a moment, in which somebody closer may come.</summary>
        public Closeness Least { get; init; }

        /// <param name="other">Nothing when that connection is lost.</param>
        public Closeness ClosenessOf(Peer? other) => other is null ? Closeness.Newcomer : Peer.Circle.ClosenessOf(other.Account, other.Circle.HasPlayed);

        public bool IsFriend(Peer? other) => ClosenessOf(other) == Closeness.Friend;

        public bool Accepts(Peer? other) => ClosenessOf(other) >= Least;

        /// <summary>A filter looks for players like its own, so it must let that one pass too: nobody can pick the weaker.</summary>
        public bool Suits(Standing other) => Filter.Passes(Standing) && Filter.Passes(other);
    }
}
