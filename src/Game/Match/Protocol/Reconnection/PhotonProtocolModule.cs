/*
 * Starts a search for a room, keeps a ping going while the client is in one, and tries to return
 * after the connection is lost. The client's events drive it: a timeout starts a rejoin loop, any
 * other cause of loss gives up at once, and events of the other player renew the time from which
 * its silence is measured. Matchmake, GiveUp and OnDisable all go through Disconnect, which stops
 * the loop, cancels the search and closes the client. The handlers that OnEnable attaches have to
 * be the ones that OnDisable detaches.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Core.Time;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Match.Protocol.Matchmaking;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.UI.Framework.Popups;

namespace Fennow.Game.Match.Protocol.Reconnection;

/// <inheritdoc cref="IPhotonProtocolModule"/>
public sealed class PhotonProtocolModule(RealtimeClient client, ICommandModule commandModule) : BaseGameplayModule, IPhotonProtocolModule
{
    private const int DisconnectTimeoutMs = 10000;
    private const float PingSeconds = 5;

    /// <summary>One ping may be late or lost, two in a row are not.</summary>
    private const float LongestSilenceSeconds = (2 * PingSeconds) + 1;
    /// <summary>
    /// With at least one second for each attempt, the player waits about 25 seconds before the
    /// match is given up.
    /// </summary>
    private const int ReconnectAttempts = 25;
    private const float SecondsPerAttempt = 1;

    /// <summary>
    /// While its Code is None the search is still going on, which is how OnConnectionFail tells a
    /// search from a match.
    /// </summary>
    private IMatchmaking? matchmaking;
    /// <summary>
    /// The handle is kept after the loop has ended, so IsOver has to be asked as well as null.
    /// </summary>
    private FrameTask? reconnectCoroutine;

    /// <summary>Nothing before the first event of the other player. The bot sends none.</summary>
    private double? opponentHeardAt;

    public event Action? Reconnected;

    public event Action? Disconnected;

    public event Action? FatalDisconnect;

    public override string Id => nameof(IPhotonProtocolModule);

    public override long InitTimeout => -1;

    /// <summary>
    /// Set at each join and emptied only in OnDisable, so the match can still be named after its
    /// connection is lost or given up.
    /// </summary>
    public string PhotonRoomId { get; private set; } = "";

    public bool Connected => client.IsConnected;

    public bool IsInRoom => client.IsInRoom;

    // Not while the service itself is silent: then it is this client's own line.
    public bool IsOpponentAway => client.IsInRoom && client.HeardAt - opponentHeardAt > LongestSilenceSeconds;

    public long LastPing { get; private set; }

    private static Log Log => GameEngine.Platform.Log;

    /// <summary>
    /// In seconds. IsOpponentAway subtracts a time of this clock from client.HeardAt, so both have
    /// to run on the same clock.
    /// </summary>
    private static double Now => GameEngine.Platform.Clock.RealTime;

    public IMatchmaking Matchmake(EBattleType battleType)
    {
        // Comes first, so that no earlier search or rejoin loop runs beside the new one. The old
        // connection is therefore gone even if the switch below throws.
        Disconnect();
        var account = GameEngine.Module<IAccountModule>();
        // Tier and trophies are read once, here. The balancing rules are handed over as a function
        // instead, so that each call works with the number of players online at that moment.
        BaseMatchmakingInfo info = battleType switch
        {
            EBattleType.Default => new StandardMatchmakingInfo(
                account.CurrentTier,
                account.UserTrophies,
                () => GameEngine.Module<IGameBalancingModule>().GetMatchmakingRules(account.GameCurrentTier, client.PlayersOnline)),
            EBattleType.Tutorial => new TutorialMatchmakingInfo(),
            EBattleType.Training => new TrainingMatchmakingInfo(),
            EBattleType.Campaign => new CampaignMatchmakingInfo(GameEngine.Module<ICampaignModule>().CurrentCampaignStage?.stageId
                ?? throw new InvalidOperationException("No stage of the campaign has been chosen.")),
            _ => throw new ArgumentOutOfRangeException(nameof(battleType), battleType, null),
        };
        // The class has to be qualified, because Matchmaking alone means the neighbouring
        // namespace here.
        return matchmaking = new Matchmaking.Matchmaking(client, info, account.AccessToken);
    }

    public void Disconnect()
    {
        // Left running, the loop would find the client outside its room after the disconnect and
        // join it again.
        if (reconnectCoroutine is not null)
        {
            StopCoroutine(reconnectCoroutine);
        }

        matchmaking?.Cancel();
        matchmaking = null;
        client.Disconnect();
    }

    public override void OnDisable()
    {
        (PhotonRoomId, opponentHeardAt) = ("", null);
        client.ConnectionLost -= OnConnectionFail;
        client.Disconnected -= OnDisconnected;
        client.RoomJoined -= OnJoinedRoom;
        client.EventReceived -= OnEventReceived;
        PingEvent.Ping.RemoveListener(OnPing);
        // The handlers are already detached, so closing the client here neither raises
        // Disconnected through this module nor starts a rejoin.
        Disconnect();
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        client.DisconnectTimeoutMs = DisconnectTimeoutMs;
        // Passed as a function, because the answer changes from turn to turn.
        client.RepeatsUnheardEvents = () => commandModule.IsSpeakerOfRunningTurn;
        client.AuthenticationFailed += static message => Log.Error($"OnCustomAuthenticationFailed -- {message}");
        client.JoinFailed += static (_, message) => Log.Info($"PhotonEvents : OnPhotonJoinRoomFailed {message}");
        client.PlayerLeft += static player => Log.Info($"PhotonEvents : OnPhotonPlayerDisconnected :: {player.ActorNumber}");
        yield break;
    }

    protected override IEnumerator OnEnable()
    {
        client.ConnectionLost += OnConnectionFail;
        client.Disconnected += OnDisconnected;
        client.RoomJoined += OnJoinedRoom;
        client.EventReceived += OnEventReceived;
        PingEvent.Ping.AddListener(OnPing);
        StartCoroutine(Ping());
        yield break;
    }

    /// <summary>
    /// It also runs on outside a room and merely sends nothing there, so neither a new room nor a
    /// rejoin has to start it again. The first ping can go out five seconds after enabling.
    /// </summary>
    private IEnumerator Ping()
    {
        while (true)
        {
            yield return Yielders.WaitForSeconds(PingSeconds);
            if (client.IsInRoom)
            {
                SendPing();
            }
        }
    }

    private void SendPing() => commandModule.GetCommand<PingEvent>().SendEvent();

    private void OnPing() => LastPing = TimeUtil.Epoch;

    /// <summary>
    /// Runs for the first join and for each rejoin. If the opponent was last heard at 100 s and
    /// this client returns at 120 s, the time moves to 120; otherwise those 20 s would count as the
    /// opponent's silence.
    /// </summary>
    private void OnJoinedRoom()
    {
        PhotonRoomId = client.Room?.Name ?? "";

        // While this client was away itself, it could not hear the other one.
        opponentHeardAt = opponentHeardAt is null ? null : Now;
    }

    private void OnEventReceived(byte code, byte[] content, int sender)
    {
        // What the room itself sends tells nothing of the players.
        if (sender != 0 && sender != client.Room?.LocalActorNumber)
        {
            // Any event counts, not just a ping. If the service is heard at 112 s and the opponent
            // was last heard at 100 s, the gap of 12 s is over the limit of 11 and the opponent is
            // away; at 111 s it is not yet.
            opponentHeardAt = Now;
        }
    }

    private void OnDisconnected() => Disconnected.RaiseSafely();

    private void OnConnectionFail(EDisconnectCause disconnectCause)
    {
        // Only a timeout on this side is taken for a break that a rejoin can mend.
        if (disconnectCause != EDisconnectCause.ClientTimeout)
        {
            GiveUp();
            return;
        }

        Disconnected.RaiseSafely();

        // A search has nothing to return to, and begins anew by itself.
        if (matchmaking is not { Code: EMatchmakingCode.None } && reconnectCoroutine is not { IsOver: false })
        {
            // A further timeout during the loop finds it still running and starts no second one,
            // which would show its own popup and count its own attempts.
            reconnectCoroutine = StartCoroutine(TryReconnectPhoton());
        }
    }

    private IEnumerator TryReconnectPhoton()
    {
        var popup = InfoPopup.ShowReconnecting();
        try
        {
            for (var attempt = 1; attempt <= ReconnectAttempts && !client.IsInRoom; attempt++)
            {
                Log.Info($"{nameof(TryReconnectPhoton)} :: {attempt}/{ReconnectAttempts}");
                // Without internet access the attempt still counts and still takes its second, so
                // a long outage uses up the attempts too.
                if (InternetConnection.HasInternetAccess())
                {
                    client.ReconnectAndRejoin();
                }

                var end = Now + SecondsPerAttempt;
                // Waits frame by frame, so that a successful rejoin is noticed at once and not at
                // the end of the second.
                while (!client.IsInRoom && Now < end)
                {
                    yield return null;
                }
            }
        }
        finally
        {
            InfoPopup.HidePopup(popup);
        }

        // The loop ends either in the room or out of attempts, and a join during the last wait
        // still counts as a success.
        if (client.IsInRoom)
        {
            // At once, as the other player may be waiting.
            SendPing();
            Reconnected.RaiseSafely();
        }
        else
        {
            GiveUp();
        }
    }

    private void GiveUp()
    {
        // The listeners are told first, before the search is cancelled and the client closed.
        FatalDisconnect.RaiseSafely();
        Disconnect();
    }
}
