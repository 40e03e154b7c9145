/*
 * Looks up the raw values of the current room by string key, decodes them to the type that the
 * property names, and passes the room's changes on to listeners. Values of players and entities
 * lie in the same flat table as the room's own, under keys that PlayerProperties and
 * RoomProperties build. A read and its listener have to build the key in the same way, or the
 * callback waits for the wrong one.
 */
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Protocol.Properties;

/// <inheritdoc cref="IPhotonProperties"/>
public sealed class PhotonProperties : IPhotonProperties
{
    /// <summary>
    /// Holds one combined delegate for each key. Its value is null once the last callback is
    /// removed, while the key itself stays.
    /// </summary>
    private readonly Dictionary<string, Action?> changeListeners = [];
    private readonly IRoomClient client;

    public PhotonProperties(IRoomClient client)
    {
        this.client = client;
        client.PropertiesChanged += OnChanged;
    }

    public T? GetRoomProperty<T>(Property<T> property) => GetProperty(property, property.Name);

    public T? GetPlayerProperty<T>(PlayerId playerId, Property<T> property) =>
        GetProperty(property, PlayerProperties.GetPlayerPropertyKey(playerId, property));

    public EntityInfo? GetEntityProperty(EntityId entityId) => GetEntityProperty(entityId, RoomProperties.EntityInfo);

    public StatusInfo[]? GetStatusProperty(EntityId entityId) => GetEntityProperty(entityId, RoomProperties.StatusInfo);

    public void AddRoomPropertyListener(IProperty property, Action callback) => Add(property.Name, callback);

    public void RemoveRoomPropertyListener(IProperty property, Action callback) => Remove(property.Name, callback);

    public void AddPlayerPropertyListener(PlayerId playerId, IProperty property, Action callback) =>
        Add(PlayerProperties.GetPlayerPropertyKey(playerId, property), callback);

    public void RemovePlayerPropertyListener(PlayerId playerId, IProperty property, Action callback) =>
        Remove(PlayerProperties.GetPlayerPropertyKey(playerId, property), callback);

    /// <summary>Forgets every listener.</summary>
    public void Reset() => changeListeners.Clear();

    /// <summary>
    /// A callback that is added twice runs twice for each change, and Remove takes away just one of
    /// them. Follow therefore removes before it adds.
    /// </summary>
    private void Add(string key, Action callback) => changeListeners[key] = changeListeners.GetValueOrDefault(key) + callback;

    private void Remove(string key, Action callback) => changeListeners[key] = changeListeners.GetValueOrDefault(key) - callback;

    private void OnChanged(IReadOnlyList<KeyValuePair<string, object?>> changes)
    {
        foreach (var (key, _) in changes)
        {
            // Delegates are immutable, so a callback that adds or removes listeners here does not
            // alter the run in progress.
            changeListeners.GetValueOrDefault(key).RaiseSafely();
        }
    }

    private T? GetEntityProperty<T>(EntityId entityId, Property<T> property) =>
        GetProperty(property, RoomProperties.GetEntityPropertyKey(entityId, property));

    private T? GetProperty<T>(Property<T> property, string key)
    {
        // Without a room or the key this is null. Otherwise the stored form has to fit the
        // property: bytes if it is serialized, a plain T if not. An int under a serialized
        // property falls through to the last case and gives "It holds a Int32."
        var decoded = client.Room?.Properties.GetValueOrDefault(key) switch
        {
            null => default,
            byte[] bytes when property.IsSerialized => Serializer.Deserialize<T>(bytes),
            T value when !property.IsSerialized => new(value),
            var other => new(default, $"It holds a {other.GetType().Name}."),
        };
        if (!decoded.IsValid)
        {
            GameEngine.Platform.Log.Error($"The room's property \"{key}\" cannot be read. {decoded.Error}");
        }

        return decoded.Value;
    }
}
