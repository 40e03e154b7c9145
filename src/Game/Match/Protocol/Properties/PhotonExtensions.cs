using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Protocol.Properties;

public static class PhotonExtensions
{
    /// <summary>Names a piece in the log, by its number and by what it is.</summary>
    public static string Def(this EntityId value, IEntityModule? entityModule = null)
    {
        var entity = (entityModule ?? GamePlayEngine.Module<IEntityModule>()).GetEntity(value);
        return $"{value} {entity.DefinitionId}";
    }

    /// <summary>The record of each piece in the room's order, for a resynchronisation; null before the room has a list of them.</summary>
    public static List<EntityInfo>? GetEntityInfos(this IPhotonProperties properties) =>
        properties.GetRoomProperty(RoomProperties.Entities)?.ids?.Select(properties.GetEntityProperty).OfType<EntityInfo>().ToList();

    /// <summary>Has it read now and whenever the room writes the player's property: once, however often it is asked to follow.</summary>
    public static void Follow(this IPhotonProperties properties, PlayerId player, IProperty property, Action read)
    {
        properties.RemovePlayerPropertyListener(player, property, read);
        properties.AddPlayerPropertyListener(player, property, read);
        read();
    }
}
