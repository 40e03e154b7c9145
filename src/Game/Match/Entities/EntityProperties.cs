using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities;

/// <summary>Reads the room's pieces, for a resynchronisation.</summary>
internal static class EntityProperties
{
    /// <summary>The record of each piece in the room's order; null before the room has a list of them.</summary>
    public static List<EntityInfo>? GetEntityInfos(this IPhotonProperties properties) =>
        properties.GetRoomProperty(RoomProperties.Entities)?.ids?.Select(properties.GetEntityProperty).OfType<EntityInfo>().ToList();
}
