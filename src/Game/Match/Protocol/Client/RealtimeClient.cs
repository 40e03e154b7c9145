using System.Collections;
using Fennow.Engine;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Match.Protocol.Client;

/// <summary>
/// One game's client of the real-time service: the connection, the lobby and the way into a room. It only acts when it is
/// called: its owner has it dispatch once a frame, and no other call raises a notice. A request that needs a connection is
/// dropped without one.
/// </summary>
/// <param name="open">Begins a new connection to the service.</param>
public sealed class RealtimeClient(IClock clock, Log log, Func<IRealtimeConnection> open) : IRoomClient
{
    private const int TimeIntervalMs = 2000;
    private const int RejoinIntervalMs = 1000;

    /// <summary>An attempt that has neither failed nor been answered gets longer, or a slow network would let none through.</summary>
    private const int RejoinPatienceMs = 3000;

    private static readonly PerGame<RealtimeClient?> ofGame = new(static () => null);

    private readonly ServerTimeEstimate serverTime = new();

    /// <summary>The events that the service may not have heard yet, each with the moment in which it was raised.</summary>
    private readonly Queue<(long RaisedAt, ClientMessage.RaiseEvent Event)> unheard = [];

    /// <summary>How many there were in this room before those.</summary>
    private int eventsHeard;

    private IRealtimeConnection? connection;
    private Phase phase;
    private string token = "";
    private bool hasLostRoom;
    private bool owesDisconnectedNotice;
    private long openedAt;
    private long heardAt;
    private long askedTimeAt;

    /// <summary>The lobby can be asked. Not raised on the way back into a room.</summary>
    public event Action? ConnectedToMaster;

    /// <summary>With the service's message; <see cref="ConnectingFailed"/> follows.</summary>
    public event Action<string>? AuthenticationFailed;

    public event Action<EDisconnectCause>? ConnectingFailed;

    /// <summary>The connection ended unasked, or a rejoin was refused; <see cref="Disconnected"/> follows.</summary>
    public event Action<EDisconnectCause>? ConnectionLost;

    /// <summary>After a loss, and after <see cref="Disconnect"/> unless a new connection has been asked for since.</summary>
    public event Action? Disconnected;

    /// <summary>Comes with each <see cref="ConnectedToMaster"/>, before it.</summary>
    public event Action<LobbyStatistics>? LobbyStatisticsUpdated;

    /// <summary><see cref="RoomJoined"/> follows.</summary>
    public event Action? RoomCreated;

    /// <summary>Before any event of the room. After a rejoin, <see cref="IRoomClient.PropertiesChanged"/> has told the whole table first.</summary>
    public event Action? RoomJoined;

    /// <summary>A room could not be created.</summary>
    public event Action<EJoinError, string>? JoinFailed;

    public event Action<EJoinError, string>? RandomJoinFailed;

    public event Action<RoomPlayer>? PlayerEntered;

    public event Action<RoomPlayer>? PlayerLeft;

    public event Action<byte, byte[], int>? EventReceived;

    public event Action<IReadOnlyList<KeyValuePair<string, object?>>>? PropertiesChanged;

    private enum Phase
    {
        Offline,
        Connecting,
        Rejoining,
        Connected,
    }

    /// <summary>The client of the game that is running, which its start-up has set.</summary>
    public static RealtimeClient OfGame
    {
        get => ofGame.Value ?? throw new InvalidOperationException("This game has no real-time client.");
        internal set => ofGame.Value = value;
    }

    /// <summary>From <see cref="ConnectedToMaster"/>, or a rejoin, to the connection's end.</summary>
    public bool IsConnected => phase == Phase.Connected;

    public bool IsInRoom { get; private set; }

    public Room? Room { get; private set; }

    /// <summary>As the service last reported it; 0 before the first connection.</summary>
    public int PlayersOnline { get; private set; }

    public int ServerTime => serverTime.At(Now);

    /// <summary>Milliseconds to the service and back, as last measured.</summary>
    public int RoundTripTime => serverTime.RoundTrip;

    /// <summary>When the service last said anything, in seconds of real time.</summary>
    public double HeardAt => heardAt / 1000d;

    /// <summary>For how long the service may be silent before the connection counts as lost.</summary>
    public int DisconnectTimeoutMs { get; set; } = 10_000;

    public bool HasUnheardEvents => unheard.Count > 0;

    /// <summary>
    /// Asked on the way back into a room, when <see cref="IRoomClient.PropertiesChanged"/> has told what that holds: whether to raise again
    /// the events that it has not heard. Otherwise they are forgotten.
    /// </summary>
    public Func<bool> RepeatsUnheardEvents { get; set; } = static () => false;

    private long Now => (long)Math.Round(clock.RealTime * 1000);

    /// <summary>Ends an earlier connection and forgets its room.</summary>
    public void Connect(string gameVersion, string accessToken)
    {
        Disconnect();
        (token, Room, owesDisconnectedNotice) = (accessToken, null, false);
        Open(Phase.Connecting, new ClientMessage.Connect(gameVersion, token));
    }

    /// <summary>Without a room that passes, the request waits for one until the next request to the lobby, and then fails.</summary>
    /// <param name="filter">Exactly of the form "C0 = 3 AND C1 BETWEEN 900 AND 1100": the other player's tier and trophies.</param>
    public void JoinRandomRoom(string filter) => Request(new ClientMessage.JoinRandomRoom(filter));

    public void CreateRoom(RoomOptions options) => Request(new ClientMessage.CreateRoom(options));

    public void SetRoomOpen(bool isOpen) => Request(new ClientMessage.SetOpen(isOpen));

    public void SetRoomVisible(bool isVisible) => Request(new ClientMessage.SetVisible(isVisible));

    public void RaiseEvent(byte code, byte[] content)
    {
        if (!IsInRoom && !hasLostRoom)
        {
            return;
        }

        var raised = new ClientMessage.RaiseEvent(code, content);
        unheard.Enqueue((Now, raised));
        if (IsInRoom)
        {
            Send(raised);
        }
    }

    /// <summary>Gives up the place in the room, and with it a match that is still running.</summary>
    public void LeaveRoom()
    {
        Request(new ClientMessage.LeaveRoom());
        IsInRoom = false;
    }

    /// <summary>Gives up a place that was left behind, on a connection of its own.</summary>
    /// <param name="answered">Hears whether there was such a place; nothing while the service cannot be reached.</param>
    public IEnumerator GiveUpRoom(string room, string accessToken, Action<bool> answered)
    {
        using var farewell = open();
        farewell.Send(Serializer.Serialize<ClientMessage>(new ClientMessage.Rejoin(room, accessToken)));
        farewell.Send(Serializer.Serialize<ClientMessage>(new ClientMessage.Disconnect()));
        for (var end = Now + RejoinPatienceMs; !farewell.HasEnded && Now < end;)
        {
            if (farewell.Receive() is { } answer)
            {
                answered(Serializer.Deserialize<ServiceMessage>(answer).Value is not (ServiceMessage.Closed or ServiceMessage.AuthenticationFailed));
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>Leaves the room too, and ends all attempts to connect or rejoin. Does nothing when there is nothing to end.</summary>
    public void Disconnect()
    {
        hasLostRoom = false;
        unheard.Clear();
        if (phase != Phase.Offline)
        {
            Send(new ClientMessage.Disconnect());
            GoOffline();
            owesDisconnectedNotice = true;
        }
    }

    /// <summary>
    /// Tries each second until <see cref="RoomJoined"/>, a refusal (<see cref="ConnectionLost"/>) or <see cref="Disconnect"/>.
    /// </summary>
    /// <returns>False when the client has not lost a room to which it could return.</returns>
    public bool ReconnectAndRejoin()
    {
        if (hasLostRoom && phase == Phase.Offline)
        {
            TryRejoin();
        }

        return hasLostRoom;
    }

    /// <summary>Dispatches in every frame, as a task.</summary>
    public IEnumerator Run()
    {
        while (true)
        {
            yield return null;
            Dispatch();
        }
    }

    /// <summary>Raises the notices of all that has arrived, and looks after the connection.</summary>
    public void Dispatch()
    {
        if (owesDisconnectedNotice)
        {
            owesDisconnectedNotice = false;
            Notify(Disconnected);
        }

        // A listener may end the connection, or begin another.
        while (connection?.Receive() is { } bytes)
        {
            heardAt = Now;
            Take(Serializer.Deserialize<ServiceMessage>(bytes).Value);
        }

        if (connection is not null)
        {
            Watch(connection.HasEnded);
        }
    }

    private void Watch(bool hasEnded)
    {
        var now = Now;
        if (phase == Phase.Rejoining)
        {
            if (now - openedAt >= RejoinIntervalMs && (hasEnded || now - heardAt >= RejoinPatienceMs))
            {
                TryRejoin();
            }
        }
        else if (hasEnded || now - heardAt >= DisconnectTimeoutMs)
        {
            Fail(IsConnected ? EDisconnectCause.ClientTimeout : EDisconnectCause.ExceptionOnConnect);
        }
        else if (now - askedTimeAt >= TimeIntervalMs)
        {
            AskTime();
        }
    }

    private void Take(ServiceMessage? message)
    {
        switch (message)
        {
            case ServiceMessage.Time time:
                serverTime.Correct(time.ServerTime, time.AskedAt, Now);

                // The service reads in order: it has heard what was raised before the question.
                while (IsInRoom && unheard.TryPeek(out var first) && first.RaisedAt < time.AskedAt)
                {
                    unheard.Dequeue();
                    eventsHeard++;
                }

                break;
            case ServiceMessage.Connected { Lobby: var lobby }:
                (phase, PlayersOnline) = (Phase.Connected, lobby.Players);
                Notify(LobbyStatisticsUpdated, lobby);
                Notify(ConnectedToMaster);
                break;
            case ServiceMessage.AuthenticationFailed failed:
                Notify(AuthenticationFailed, failed.Reason);
                Fail(phase == Phase.Rejoining ? EDisconnectCause.DisconnectedByServerLogic : EDisconnectCause.InvalidAuthentication);
                break;
            case ServiceMessage.Joined joined:
                Enter(joined);
                break;
            case ServiceMessage.JoinFailed failed:
                Notify(() => JoinFailed?.Invoke(failed.Error, failed.Reason));
                break;
            case ServiceMessage.RandomJoinFailed failed:
                Notify(() => RandomJoinFailed?.Invoke(failed.Error, failed.Reason));
                break;
            case ServiceMessage.Closed closed:
                log.Info($"The real-time service has closed the connection: {closed.Reason}");
                Fail(EDisconnectCause.DisconnectedByServerLogic);
                break;
            case null:
                Fail(EDisconnectCause.Exception);
                break;

            // What a room sent before it heard that the client has left is of no interest.
            case not null when IsInRoom && Room is { } room:
                TakeInRoom(message, room);
                break;
        }
    }

    private void TakeInRoom(ServiceMessage message, Room room)
    {
        switch (message)
        {
            case ServiceMessage.GameEvent raised:
                Notify(() => EventReceived?.Invoke(raised.Code, raised.Content, raised.Sender));
                break;
            case ServiceMessage.PropertiesChanged { Changes: var changes }:
                room.Apply(changes);
                Notify(PropertiesChanged, changes);
                break;
            case ServiceMessage.PlayerEntered { Player: var player }:
                room.Players = [.. room.Players, player];
                Notify(PlayerEntered, player);
                break;
            case ServiceMessage.PlayerLeft { Player: var player }:
                room.Players = [.. room.Players.Where(other => other != player)];
                Notify(PlayerLeft, player);
                break;
            case ServiceMessage.BackInLobby:
                IsInRoom = false;
                break;
        }
    }

    private void Enter(ServiceMessage.Joined joined)
    {
        Room = new Room(joined.Room, joined.ActorNumber) { Players = joined.Players };
        Room.Apply(joined.Properties);
        (phase, IsInRoom, hasLostRoom) = (Phase.Connected, true, false);
        if (joined.Properties.Length > 0)
        {
            Notify(PropertiesChanged, joined.Properties);
        }

        RepeatUnheard(joined.EventsHeard);

        if (joined.IsCreator)
        {
            Notify(RoomCreated);
        }

        Notify(RoomJoined);
    }

    private void RepeatUnheard(int heardByService)
    {
        ClientMessage.RaiseEvent[] left = [.. unheard.Skip(heardByService - eventsHeard).Select(static entry => entry.Event)];
        eventsHeard = heardByService;
        unheard.Clear();
        if (left.Length > 0 && RepeatsUnheardEvents())
        {
            Array.ForEach(left, raised => RaiseEvent(raised.Code, raised.Content ?? []));
        }
    }

    private void Fail(EDisconnectCause cause)
    {
        var wasConnecting = phase == Phase.Connecting;
        hasLostRoom = IsInRoom && cause == EDisconnectCause.ClientTimeout;
        GoOffline();
        Notify(wasConnecting ? ConnectingFailed : ConnectionLost, cause);
        if (!wasConnecting)
        {
            Notify(Disconnected);
        }
    }

    private void TryRejoin() => Open(Phase.Rejoining, new ClientMessage.Rejoin(Room?.Name, token));

    private void Open(Phase next, ClientMessage greeting)
    {
        connection?.Dispose();
        connection = open();
        phase = next;
        openedAt = heardAt = Now;

        // First, so that the time is known before anything that is stamped with it.
        AskTime();
        Send(greeting);
    }

    private void GoOffline()
    {
        connection?.Dispose();
        (connection, phase, IsInRoom) = (null, Phase.Offline, false);
    }

    private void AskTime()
    {
        askedTimeAt = Now;
        Send(new ClientMessage.AskTime(askedTimeAt));
    }

    private void Request(ClientMessage message)
    {
        if (IsConnected)
        {
            Send(message);
        }
    }

    private void Send(ClientMessage message) => connection?.Send(Serializer.Serialize(message));

    private void Notify<T>(Action<T>? listeners, T value) => Notify(() => listeners?.Invoke(value));

    // A fault in a listener must not keep the notices behind it from the game.
    private void Notify(Action? listeners)
    {
        try
        {
            listeners?.Invoke();
        }
        catch (Exception fault)
        {
            log.Exception(fault);
        }
    }
}
