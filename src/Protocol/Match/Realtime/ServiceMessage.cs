using MessagePack;

namespace Fennow.Protocol.Match.Realtime;

/// <summary>What the real-time service sends to a client, each as one binary message.</summary>
[Union(0, typeof(Connected))]
[Union(1, typeof(AuthenticationFailed))]
[Union(2, typeof(Time))]
[Union(3, typeof(Joined))]
[Union(4, typeof(JoinFailed))]
[Union(5, typeof(RandomJoinFailed))]
[Union(6, typeof(PlayerEntered))]
[Union(7, typeof(PlayerLeft))]
[Union(8, typeof(PropertiesChanged))]
[Union(9, typeof(GameEvent))]
[Union(10, typeof(BackInLobby))]
[Union(11, typeof(Closed))]
public abstract record ServiceMessage
{
    [MessagePackObject]
    public sealed record Connected([property: Key(0)] LobbyStatistics Lobby) : ServiceMessage;

    /// <summary>The connection ends after it.</summary>
    [MessagePackObject]
    public sealed record AuthenticationFailed([property: Key(0)] string Reason) : ServiceMessage;

    [MessagePackObject]
    public sealed record Time([property: Key(0)] long AskedAt, [property: Key(1)] int ServerTime) : ServiceMessage;

    /// <param name="Properties">The whole table, which is empty unless this is a rejoin.</param>
    /// <param name="EventsHeard">How many events of this client have arrived since it first entered the room.</param>
    [MessagePackObject]
    public sealed record Joined(
        [property: Key(0)] string Room,
        [property: Key(1)] int ActorNumber,
        [property: Key(2)] bool IsCreator,
        [property: Key(3)] RoomPlayer[] Players,
        [property: Key(4)] KeyValuePair<string, object?>[] Properties,
        [property: Key(5)] int EventsHeard) : ServiceMessage;

    [MessagePackObject]
    public sealed record JoinFailed([property: Key(0)] EJoinError Error, [property: Key(1)] string Reason) : ServiceMessage;

    [MessagePackObject]
    public sealed record RandomJoinFailed([property: Key(0)] EJoinError Error, [property: Key(1)] string Reason) : ServiceMessage;

    [MessagePackObject]
    public sealed record PlayerEntered([property: Key(0)] RoomPlayer Player) : ServiceMessage;

    [MessagePackObject]
    public sealed record PlayerLeft([property: Key(0)] RoomPlayer Player) : ServiceMessage;

    /// <param name="Changes">A key with nothing as its value is deleted.</param>
    [MessagePackObject]
    public sealed record PropertiesChanged([property: Key(0)] KeyValuePair<string, object?>[] Changes) : ServiceMessage;

    /// <param name="Sender">An actor number, or 0 for the room itself.</param>
    [MessagePackObject]
    public sealed record GameEvent([property: Key(0)] byte Code, [property: Key(1)] byte[] Content, [property: Key(2)] int Sender) : ServiceMessage;

    /// <summary>The room has closed, or the client has left it.</summary>
    [MessagePackObject]
    public sealed record BackInLobby : ServiceMessage;

    /// <summary>The service ends the connection on purpose: trying again is of no use.</summary>
    [MessagePackObject]
    public sealed record Closed([property: Key(0)] string Reason) : ServiceMessage;
}
