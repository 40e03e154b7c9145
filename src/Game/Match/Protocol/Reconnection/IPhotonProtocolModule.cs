using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Protocol.Matchmaking;

namespace Fennow.Game.Match.Protocol.Reconnection;

/// <summary>Owns the connection to the real-time service: it finds a room, and finds back into it after a loss.</summary>
public interface IPhotonProtocolModule : IBaseGameplayModule, IPhotonStatusHandler
{
    /// <summary>The name of the room, which names the match at the services; empty outside a match.</summary>
    string PhotonRoomId { get; }

    /// <summary>Closes any earlier connection and begins a search.</summary>
    IMatchmaking Matchmake(EBattleType battleType);

    /// <summary>Gives up the search or the place in the room, and all attempts to return to it.</summary>
    void Disconnect();
}
