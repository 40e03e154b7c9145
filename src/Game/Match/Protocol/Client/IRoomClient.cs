namespace Fennow.Game.Match.Protocol.Client;

/// <summary>
/// What a match needs of its room: events, properties and the server's time. All notices come on the game's thread,
/// once a frame, in the order in which the service sent them.
/// </summary>
public interface IRoomClient
{
    /// <summary>With the event's code, its content, and the sender's actor number, which is 0 for the room itself.</summary>
    event Action<byte, byte[], int>? EventReceived;

    /// <summary>
    /// With the keys in the order in which they were written, and nothing as the value of a deleted one.
    /// <see cref="Room"/> already holds all of them. A write notifies also when the value is the same.
    /// </summary>
    event Action<IReadOnlyList<KeyValuePair<string, object?>>>? PropertiesChanged;

    /// <summary>The room joined last. It can still be read after the connection is gone, until the next search connects.</summary>
    Room? Room { get; }

    /// <summary>Whether the client is in <see cref="Room"/> at this moment; not while the connection is down.</summary>
    bool IsInRoom { get; }

    /// <summary>The service's clock in milliseconds. It wraps around, so only differences mean something.</summary>
    int ServerTime { get; }

    /// <summary>Whether the room may not have heard yet of all events that this client has raised. On a whole line that lasts up to 2 seconds.</summary>
    bool HasUnheardEvents { get; }

    /// <summary>Gives an event to the room, which decides who else gets it. Outside a room it is dropped, unless the client can still return to it.</summary>
    void RaiseEvent(byte code, byte[] content);
}
