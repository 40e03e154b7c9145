using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Protocol.Match.State;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// The players of one match, the properties that they share and the way to them. Writes are gathered and go out as one
/// update, at the latest before the next event; only then is a value turned into bytes, however often it was written.
/// </summary>
internal sealed class Room(string? gameVersion)
{
    private const int OwnSender = 0;

    private readonly List<Seat> seats = [];
    private readonly OrderedDictionary<string, object?> properties = [];
    private readonly OrderedDictionary<string, Func<object?>> unsent = [];
    private int lastActorNumber;

    /// <summary>Never repeats, also not after a restart: results are stored under it.</summary>
    public string Name { get; } = Guid.NewGuid().ToString("N");

    public string? GameVersion { get; } = gameVersion;

    public bool IsOpen { get; set; }

    public bool IsVisible { get; set; }

    /// <summary>Whether its creator has ever had company.</summary>
    public bool HasBeenJoined => lastActorNumber > 1;

    /// <summary>The plugin wants no more of the room: the lobby sends everybody out.</summary>
    public bool IsClosed { get; private set; }

    public IReadOnlyList<Seat> Seats => seats;

    /// <summary>The running number of the queued events.</summary>
    public long EventNumber { get; set; }

    public Seat Enter(Peer peer, Contestant contestant, bool isCreator)
    {
        var seat = new Seat(this, ++lastActorNumber, contestant);
        SendToAll(new ServiceMessage.PlayerEntered(seat.Player));
        seats.Add(seat);
        Welcome(peer, seat, isCreator);
        return seat;
    }

    /// <summary>Puts a connection into its place and tells it all that the room holds.</summary>
    public void Welcome(Peer peer, Seat seat, bool isCreator = false)
    {
        seat.Attach(peer);
        peer.Send(new ServiceMessage.Joined(Name, seat.Player.ActorNumber, isCreator, [.. seats.Select(each => each.Player)], [.. properties], seat.EventsHeard));
    }

    public void Remove(Seat seat)
    {
        seat.Detach();
        seats.Remove(seat);
        SendToAll(new ServiceMessage.PlayerLeft(seat.Player));
    }

    public void Close() => IsClosed = true;

    public void Write<T>(Property<T> property, T value) => Write(property.Name, property, value);

    public void Write<T>(PlayerId player, Property<T> property, T value) =>
        Write(PlayerProperties.GetPlayerPropertyKey(player, property), property, value);

    public void Write<T>(EntityId entity, Property<T> property, T value) =>
        Write(RoomProperties.GetEntityPropertyKey(entity, property), property, value);

    public void Delete(EntityId entity, IProperty property) =>
        unsent[RoomProperties.GetEntityPropertyKey(entity, property)] = static () => null;

    /// <summary>Sends what has been written since the last time.</summary>
    public void Publish()
    {
        if (unsent.Count == 0)
        {
            return;
        }

        KeyValuePair<string, object?>[] changes = [.. unsent.Select(static write => KeyValuePair.Create(write.Key, write.Value()))];
        unsent.Clear();
        foreach (var (key, value) in changes)
        {
            if (value is null)
            {
                properties.Remove(key);
            }
            else
            {
                properties[key] = value;
            }
        }

        SendToAll(new ServiceMessage.PropertiesChanged(changes));
    }

    /// <summary>Sends an event of the room's own to everybody.</summary>
    /// <param name="owner">In whose name; the neutral side's unless given.</param>
    public void Raise(BaseCommandDto command, PlayerId? owner = null)
    {
        Publish();
        command.args = new MessageArgs { id = ++EventNumber, owner = owner ?? PlayerId.Gaia };
        SendToAll(GameEvent(command, OwnSender));
    }

    /// <summary>Passes a player's event on to the other player, as the room has read it: what else the sender has put into it stays behind.</summary>
    public void Relay(Seat sender, BaseCommandDto command)
    {
        Publish();
        SendToAll(GameEvent(command, sender.Player.ActorNumber), except: sender);
    }

    private static ServiceMessage.GameEvent GameEvent(BaseCommandDto command, int sender) =>
        new(GameEventCode.Get(command.GetType()), Serializer.SerializeCommand(command), sender);

    private void Write<T>(string key, Property<T> property, T value) =>
        unsent[key] = () => property.IsSerialized ? Serializer.Serialize(value) : value;

    private void SendToAll(ServiceMessage message, Seat? except = null)
    {
        foreach (var seat in seats)
        {
            if (seat != except)
            {
                seat.Peer?.Send(message);
            }
        }
    }
}
