using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Protocol.Properties;

/// <summary>
/// Reads the state of the match that the room holds, and tells when it is written. Each read decodes anew. A value that
/// is absent or cannot be read is false, 0 or null. The listeners are forgotten at the end of each match.
/// </summary>
public interface IPhotonProperties
{
    T? GetRoomProperty<T>(Property<T> property);

    T? GetPlayerProperty<T>(PlayerId playerId, Property<T> property);

    EntityInfo? GetEntityProperty(EntityId entityId);

    StatusInfo[]? GetStatusProperty(EntityId entityId);

    /// <summary>It is called for each write, also of the same value, when all keys of that update can be read.</summary>
    void AddRoomPropertyListener(IProperty property, Action callback);

    void RemoveRoomPropertyListener(IProperty property, Action callback);

    void AddPlayerPropertyListener(PlayerId playerId, IProperty property, Action callback);

    void RemovePlayerPropertyListener(PlayerId playerId, IProperty property, Action callback);
}
