using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Knows the two players of the match, and owns the controllers through which they act.</summary>
public interface IPlayerModule : IBaseGameplayModule
{
    /// <summary>In the order of their creation, that of the neutral side among them.</summary>
    IReadOnlyList<IPlayerController> AllControllers { get; }

    /// <summary>Without the neutral side's and those of the tutorial.</summary>
    IEnumerable<IPlayerController> AllPlayersControllers { get; }

    /// <summary>Invalid while there is no such controller; so is <see cref="RemotePlayerId"/>.</summary>
    PlayerId LocalPlayerId { get; }

    PlayerId RemotePlayerId { get; }

    /// <summary>The one with the smaller number, so the same on both clients. Its side is team 0.</summary>
    PlayerId MasterPlayerId { get; }

    /// <summary>That of the person at this client.</summary>
    HumanController LocalController { get; }

    /// <summary>The kind also says whether this is the local or the remote player. Fails for a player who has one.</summary>
    void CreateController(PlayerId playerId, EPlayerControllerType controllerType);

    /// <summary>The opponent has changed before the match.</summary>
    void RemoveControllers();

    IPlayerController GetController(PlayerId playerId);

    /// <summary>Known from the room's static information on, and still after the match. Fails for the neutral side.</summary>
    IPlayerInfo GetPlayerInfo(PlayerId playerId);

    IPlayerInfo GetLocalPlayerInfo();

    IPlayerInfo GetRemotePlayerInfo();

    /// <summary>Puts the marker of the selection under a piece, or takes it away.</summary>
    void ShowSelectedCharacterVfx(EntityId id, bool enabled);

    /// <summary>For the neutral side it is the local player.</summary>
    PlayerId OpponentId(PlayerId player);

    /// <summary>Whether the local player starts on the right, and so sees the board turned by half a turn.</summary>
    bool IsFlippedBoard();

    /// <summary>The bot always is.</summary>
    bool IsRemotePlayerReady();

    bool IsAiGame();
}
