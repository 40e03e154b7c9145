using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Protocol.Match.State;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// The players of one match, the properties that they share and the way to them. Writes are gathered and go out as one
/// update, at the latest before the next event.
/// </summary>
internal sealed class Room(string? gameVersion, Standing standing)
{
    private const int OwnSender = 0;

    private readonly List<Seat> seats = [];
    private readonly OrderedDictionary<string, object?> properties = [];
    private readonly OrderedDictionary<string, object?> unsent = [];
    private int lastActorNumber;

    /// <summary>Never repeats, also not after a restart: results are stored under it.</summary>
    public string Name { get; } = Guid.NewGuid().ToString("N");

    public string? GameVersion { get; } = gameVersion;

    /// <summary>Of the first player.</summary>
    public Standing Standing { get; } = standing;

    public bool IsOpen { get; set; }

    public bool IsVisible { get; set; }

    /// <summary>The plugin wants no more of the room: the lobby sends everybody out.</summary>
    public bool IsClosed { get; private set; }

    public IReadOnlyList<Seat> Seats => seats;

    /// <summary>The running number of the queued events.</summary>
    public long EventNumber { get; set; }

    public Seat Enter(Peer peer, bool isCreator)
    {
        var seat = new Seat(this, ++lastActorNumber, peer.Account);
        SendToAll(new ServiceMessage.PlayerEntered(seat.Player));
        seats.Add(seat);
        Welcome(peer, seat, isCreator);
        return seat;
    }

    /// <summary>Puts a connection into its place and tells it all that the room holds.</summary>
    public void Welcome(Peer peer, Seat seat, bool isCreator = false)
    {
        seat.Attach(peer);
        peer.Send(new ServiceMessage.Joined(Name, seat.Player.ActorNumber, isCreator, [.. seats.Select(each => each.Player)], [.. properties]));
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

    public void Delete(EntityId entity, IProperty property)
    {
        var key = RoomProperties.GetEntityPropertyKey(entity, property);
        properties.Remove(key);
        unsent[key] = null;
    }

    /// <summary>Sends what has been written since the last time.</summary>
    public void Publish()
    {
        if (unsent.Count > 0)
        {
            SendToAll(new ServiceMessage.PropertiesChanged([.. unsent]));
            unsent.Clear();
        }
    }

    /// <summary>Sends an event of the room's own to everybody.</summary>
    /// <param name="owner">In whose name; the neutral side's unless given.</param>
    public void Raise(BaseCommandDto command, PlayerId? owner = null)
    {
        Publish();
        command.args = new MessageArgs { id = ++EventNumber, owner = owner ?? PlayerId.Gaia };
        SendToAll(new ServiceMessage.GameEvent(GameEventCode.Get(command.GetType()), Serializer.SerializeCommand(command), OwnSender));
    }

    /// <summary>Passes a player's event on to the other player.</summary>
    public void Relay(Seat sender, byte code, byte[] content)
    {
        Publish();
        SendToAll(new ServiceMessage.GameEvent(code, content, sender.Player.ActorNumber), except: sender);
    }

    private void Write<T>(string key, Property<T> property, T value) =>
        unsent[key] = properties[key] = property.IsSerialized ? Serializer.Serialize(value) : value;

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
