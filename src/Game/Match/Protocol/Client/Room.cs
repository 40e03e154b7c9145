using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Match.Protocol.Client;

/// <summary>A room as this client has last heard of it. Only the client's library changes it.</summary>
public sealed class Room(string name, int localActorNumber)
{
    public string Name { get; } = name;

    public int LocalActorNumber { get; } = localActorNumber;

    public IReadOnlyList<RoomPlayer> Players { get; internal set; } = [];

    /// <summary>The shared state of the match. A value is a bool, a byte, or the bytes of a record.</summary>
    public IReadOnlyDictionary<string, object> Properties => Table;

    internal Dictionary<string, object> Table { get; } = [];

    /// <summary>A key that is set to nothing is deleted.</summary>
    internal void Apply(IReadOnlyList<KeyValuePair<string, object?>> changes)
    {
        foreach (var (key, value) in changes)
        {
            if (value is null)
            {
                Table.Remove(key);
            }
            else
            {
                Table[key] = value;
            }
        }
    }
}
