using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.SetUp;

/// <summary>Loads the room's map and tells the room what stands on it. The pieces themselves come with the first resynchronisation.</summary>
internal sealed class RoomInitilization
{
    private readonly ICommandModule commandModule = GamePlayEngine.Module<ICommandModule>();
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IMapModule mapModule = GamePlayEngine.Module<IMapModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly IDatabasesModule databasesModule = GameEngine.Module<IDatabasesModule>();

    public IEnumerator SendGameSetupInfo()
    {
        IPlayerInfo[] players = [playerModule.GetLocalPlayerInfo(), playerModule.GetRemotePlayerInfo()];
        if (GamePlayEngine.Battle.Type != EBattleType.Default)
        {
            GameEngine.Module<IBattleGuide>().SetTrainingMatchPlayerNames();
        }

        var room = GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.StaticInfo);
        if (room is null || !databasesModule.Maps.TryGetValue(room.mapId, out var map))
        {
            throw new InvalidOperationException($"The room names no map that this game has: \"{room?.mapId}\".");
        }

        yield return mapModule.LoadMap(room.mapId);
        GamePlayEngine.Module<IGridModule>().LoadGrid();

        var heroes = Array.ConvertAll(players, HeroOf);
        commandModule.GetCommand<SetupRoomEvent>().SendEvent(
            PlayerId.Gaia,
            [.. NeutralEntities(map), .. heroes],
            [.. heroes.Select(hero => new PlayerHeroId { playerId = hero.owner, entityId = hero.id })],
            [.. players.Select(player => new PortalPosition { playerId = player.PlayerId, tile = mapModule.GetPortalTileOf(player) })],
            map.Width * map.Height);
    }

    private EntityInfo HeroOf(IPlayerInfo player) => NewPiece(
        player.PlayerId,
        player.HeroDefinitionId,
        mapModule.SpawnPoints.First(point => point.BoardSideId == player.BoardSide).TileId,
        player.BoardSide == BoardSideId.Left ? EBoardOrientation.RIGHT : EBoardOrientation.LEFT,
        player.Level);

    private IEnumerable<EntityInfo> NeutralEntities(MapData map) =>
        from tile in map.Tiles
        from entry in tile.Content
        where databasesModule.Entities[entry.Id].Type != EEntityType.None
        select NewPiece(PlayerId.Gaia, entry.Id, tile.TileIndex, entry.Orientation);

    private EntityInfo NewPiece(PlayerId owner, EntityDefinitionId definition, int tile, EBoardOrientation orientation, int level = 0) =>
        commandModule.GetCommand<CreateEntityEvent>().Describe(
            owner, new(entityModule.CreateEntityId(), definition, tile, orientation, visibleToOpponent: true, level: level));
}
