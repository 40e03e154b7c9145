using Fennow.Game.Match.Protocol.Client;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples.Matches;

/// <summary>A room without a service behind it: a sample or a test writes its properties, sends its events and reads what the game raised.</summary>
public sealed class HandFilledRoom(int localActorNumber = 1) : IRoomClient
{
    public event Action<byte, byte[], int>? EventReceived;

    public event Action<IReadOnlyList<KeyValuePair<string, object?>>>? PropertiesChanged;

    /// <summary>The game has raised this command.</summary>
    public event Action<BaseCommandDto>? CommandRaised;

    public Room Room { get; } = new("by-hand", localActorNumber);

    public bool IsInRoom { get; set; } = true;

    public bool HasUnheardEvents => false;

    public int ServerTime { get; set; }

    /// <summary>All that the game has raised, as the room would read it.</summary>
    public List<BaseCommandDto> Raised { get; } = [];

    public void RaiseEvent(byte code, byte[] content)
    {
        var decoded = Serializer.DeserializeCommand(code, content);
        var command = decoded.Value ?? throw new InvalidOperationException($"No room could read the event {code}: {decoded.Error}");
        Raised.Add(command);
        CommandRaised?.Invoke(command);
    }

    public void Set<T>(Property<T> property, T? value) => Set(property.Name, Stored(property, value));

    public void Set<T>(PlayerId player, Property<T> property, T? value) =>
        Set(PlayerProperties.GetPlayerPropertyKey(player, property), Stored(property, value));

    public void Set<T>(EntityId entity, Property<T> property, T? value) =>
        Set(RoomProperties.GetEntityPropertyKey(entity, property), Stored(property, value));

    /// <summary>Writes any value under any key; nothing deletes it.</summary>
    public void Set(string key, object? value)
    {
        KeyValuePair<string, object?>[] changes = [new(key, value)];
        Room.Apply(changes);
        PropertiesChanged?.Invoke(changes);
    }

    /// <param name="sender">An actor number; the room's own events have 0.</param>
    public void Receive(BaseCommandDto command, int sender = 0) =>
        Receive(GameEventCode.Get(command.GetType()), Serializer.SerializeCommand(command), sender);

    public void Receive(byte code, byte[] content, int sender = 0) => EventReceived?.Invoke(code, content, sender);

    private static object? Stored<T>(Property<T> property, T? value) =>
        value is not null && property.IsSerialized ? Serializer.Serialize(value) : value;
}
