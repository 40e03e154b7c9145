using System.Collections;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Match.Protocol.Client;

/// <summary>
/// One game's client of the real-time service: the connection, the lobby and the way into a room. No call raises a
/// notice itself; a request that needs a connection is dropped without one.
/// </summary>
public interface IRealtimeClient : IRoomClient
{
    /// <summary>The lobby can be asked. Not raised on the way back into a room.</summary>
    event Action? ConnectedToMaster;

    /// <summary>With the service's message; <see cref="ConnectingFailed"/> follows.</summary>
    event Action<string>? AuthenticationFailed;

    event Action<EDisconnectCause>? ConnectingFailed;

    /// <summary>The connection ended unasked, or a rejoin was refused; <see cref="Disconnected"/> follows.</summary>
    event Action<EDisconnectCause>? ConnectionLost;

    /// <summary>After a loss, and after <see cref="Disconnect"/> unless a new connection has been asked for since.</summary>
    event Action? Disconnected;

    /// <summary>Comes with each <see cref="ConnectedToMaster"/>, before it.</summary>
    event Action<LobbyStatistics>? LobbyStatisticsUpdated;

    /// <summary><see cref="RoomJoined"/> follows.</summary>
    event Action? RoomCreated;

    /// <summary>Before any event of the room. After a rejoin, <see cref="IRoomClient.PropertiesChanged"/> has told the whole table first.</summary>
    event Action? RoomJoined;

    /// <summary>A room could not be created.</summary>
    event Action<EJoinError, string>? JoinFailed;

    event Action<EJoinError, string>? RandomJoinFailed;

    /// <summary>The created room keeps the bot away for at most so many seconds, because somebody may still join. <see cref="SetRoomOpen"/> ends that.</summary>
    event Action<int>? SearchGoesOn;

    event Action<RoomPlayer>? PlayerEntered;

    event Action<RoomPlayer>? PlayerLeft;

    /// <summary>From <see cref="ConnectedToMaster"/>, or a rejoin, to the connection's end.</summary>
    bool IsConnected { get; }

    /// <summary>As the service last reported it; 0 before the first connection.</summary>
    int PlayersOnline { get; }

    /// <summary>For how long the service may be silent before the connection counts as lost.</summary>
    int DisconnectTimeoutMs { get; set; }

    /// <summary>
    /// Asked on the way back into a room, when <see cref="IRoomClient.PropertiesChanged"/> has told what that holds: whether to raise again
    /// the events that it has not heard. Otherwise they are forgotten.
    /// </summary>
    Func<bool> RepeatsUnheardEvents { get; set; }

    /// <summary>Ends an earlier connection and forgets its room.</summary>
    void Connect(string gameVersion, string accessToken);

    /// <summary>Without a room that passes, the request waits for one until the next request to the lobby, and then fails.</summary>
    /// <param name="filter">Exactly of the form "C0 = 3 AND C1 BETWEEN 900 AND 1100": the other player's tier and trophies.</param>
    void JoinRandomRoom(string filter);

    void CreateRoom(RoomOptions options);

    void SetRoomOpen(bool isOpen);

    void SetRoomVisible(bool isVisible);

    /// <summary>Gives up the place in the room, and with it a match that is still running.</summary>
    void LeaveRoom();

    /// <summary>Gives up a place that was left behind, on a connection of its own.</summary>
    /// <param name="answered">Hears whether there was such a place; nothing while the service cannot be reached.</param>
    IEnumerator GiveUpRoom(string room, string accessToken, Action<bool> answered);

    /// <summary>Leaves the room too, and ends all attempts to connect or rejoin. Does nothing when there is nothing to end.</summary>
    void Disconnect();

    /// <summary>
    /// Tries each second until <see cref="RoomJoined"/>, a refusal (<see cref="ConnectionLost"/>) or <see cref="Disconnect"/>.
    /// </summary>
    /// <returns>False when the client has not lost a room to which it could return.</returns>
    bool ReconnectAndRejoin();
}
