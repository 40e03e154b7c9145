using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Maps;

/// <summary>Loads the map of a match with its scene, and plays its music by day and by night.</summary>
public interface IMapModule : IBaseGameplayModule
{
    /// <summary>The map that was loaded last.</summary>
    MapData MapLayout { get; }

    IReadOnlyList<MapPoint> PortalPoints { get; }

    IReadOnlyList<MapPoint> SpawnPoints { get; }

    /// <summary>The scene of the loaded map; during the tutorial that of the tutorial's.</summary>
    SceneId SceneIdForCurrentTier { get; }

    /// <summary>An unknown map is logged and changes nothing.</summary>
    FrameTask LoadMap(MapId mapId);

    int GetPortalTileOf(IPlayerInfo playerInfo);
}
