using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Players;

/// <inheritdoc cref="IPlayerModule"/>
public sealed class PlayerModule : BaseGameplayModule, IPlayerModule
{
    private readonly OrderedDictionary<PlayerId, BasePlayerController> playerControllerById = [];
    private Dictionary<PlayerId, PlayerInfo> playerInfoById = [];

    public override string Id => nameof(IPlayerModule);

    public IReadOnlyList<IPlayerController> AllControllers => playerControllerById.Values;

    public IEnumerable<IPlayerController> AllPlayersControllers => playerControllerById.Values.Where(
        static controller => controller.ControllerType is EPlayerControllerType.Human or EPlayerControllerType.Remote or EPlayerControllerType.Ai);

    public PlayerId LocalPlayerId { get; private set; } = PlayerId.Invalid;

    public PlayerId RemotePlayerId { get; private set; } = PlayerId.Invalid;

    public PlayerId MasterPlayerId => LocalPlayerId.Id < RemotePlayerId.Id ? LocalPlayerId : RemotePlayerId;

    public HumanController LocalController => (HumanController)GetController(LocalPlayerId);

    /// <summary>Missing outside a match, and the pieces may outlast it.</summary>
    private HumanController? Human => playerControllerById.GetValueOrDefault(LocalPlayerId) as HumanController;

    private IPhotonProperties Properties => field ??= GamePlayEngine.Module<IGameplayProtocolModule>().Properties;

    public void CreateController(PlayerId playerId, EPlayerControllerType controllerType)
    {
        if (playerControllerById.ContainsKey(playerId))
        {
            throw new InvalidOperationException($"Player {playerId} has a controller already.");
        }

        (BasePlayerController controller, var role) = controllerType switch
        {
            EPlayerControllerType.Human => ((BasePlayerController)new HumanController(playerId), "LocalPlayerId"),
            EPlayerControllerType.Remote => (new RemotePlayerController(playerId), "RemotePlayerId"),
            EPlayerControllerType.Ai => (new AiController(playerId), "AiPlayerId"),
            EPlayerControllerType.Gaia => (new GaiaController(playerId), "GaiaPlayerId"),
            EPlayerControllerType.AiTutorial => (new AiTutorialController(playerId), "AiTutoPlayerId"),
            EPlayerControllerType.HumanTutorial => (new HumanTutorialController(playerId), "LocalPlayerId"),
            _ => throw new ArgumentOutOfRangeException(nameof(controllerType), controllerType, null),
        };
        if (controller is HumanController)
        {
            LocalPlayerId = playerId;
        }
        else if (controller is not GaiaController)
        {
            RemotePlayerId = playerId;
        }

        GameEngine.Platform.Log.Info($"{role}: {playerId}\n");
        playerControllerById.Add(playerId, controller);
    }

    public void RemoveControllers()
    {
        foreach (var controller in playerControllerById.Values)
        {
            controller.Dispose();
        }

        playerControllerById.Clear();
        LocalPlayerId = RemotePlayerId = PlayerId.Invalid;
    }

    public IPlayerController GetController(PlayerId playerId) => playerControllerById[playerId];

    public IPlayerInfo GetPlayerInfo(PlayerId playerId) => playerInfoById[playerId];

    public IPlayerInfo GetLocalPlayerInfo() => GetPlayerInfo(LocalPlayerId);

    public IPlayerInfo GetRemotePlayerInfo() => GetPlayerInfo(RemotePlayerId);

    public void ShowSelectedCharacterVfx(EntityId id, bool enabled) => Human?.ShowSelectedCharacterVfx(id, enabled);

    public PlayerId OpponentId(PlayerId player) => player == LocalPlayerId ? RemotePlayerId : LocalPlayerId;

    public bool IsFlippedBoard() => GetLocalPlayerInfo().BoardSide != BoardSideId.Left;

    public bool IsRemotePlayerReady() => IsAiGame() || Properties.GetPlayerProperty(RemotePlayerId, PlayerProperties.PlayerReady);

    public bool IsAiGame() => RemotePlayerId == PlayerId.Ai;

    public override void StaticInfoReceived(StaticInfoDto staticInfo)
    {
        var players = Properties.GetRoomProperty(RoomProperties.StaticInfo)?.allPlayer
            ?? throw new InvalidOperationException("The room does not list its players.");
        playerInfoById = players.ToDictionary(
            static id => id,
            id => new PlayerInfo(staticInfo.player?.FirstOrDefault(player => player.playerId == id)
                ?? throw new InvalidOperationException($"The room's static information lacks player {id}.")));
    }

    public override void OnDisable()
    {
        RemoveControllers();
        base.OnDisable();
    }

    // Paths and targets were worked out on the board that is about to be corrected.
    protected override IEnumerator OnResync()
    {
        Human?.InterruptChoice();
        yield break;
    }
}
