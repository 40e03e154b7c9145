/*
 * Runs one search for an opponent as a coroutine that the constructor starts. Search connects,
 * FindOpponent joins or creates a room, and Conclude checks the pair and sets the result. The
 * waits poll state that callbacks fill in: connectingFailure comes from the client, and playersIds
 * from the matchmaking event that Update listens to. Code stays None until Conclude, Fail or the
 * finally block of Search sets it, and the two player ids are set together with Success.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Core.Time;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Protocol.Matchmaking;

/// <summary>
/// Connects, tries to join somebody's room where the battle allows that, and otherwise makes a room and waits in it for
/// a second player or the bot. It begins when it is created, and anew when the line breaks meanwhile.
/// </summary>
internal sealed class Matchmaking : IMatchmaking
{
    /// <summary>What the room is given, beyond the wait for the bot, to bring an opponent.</summary>
    private const int CreateRoomGraceMs = 5000;

    /// <summary>For how long a search whose line has broken tries to reach the service again.</summary>
    private const int ReconnectMs = 20_000;

    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();
    private readonly long matchmakingBegintAt = TimeUtil.Epoch;
    private readonly RealtimeClient client;
    private readonly BaseMatchmakingInfo matchmakingInfo;
    private readonly FrameTask search;
    /// <summary>
    /// Null while an attempt to connect is still undecided; Connect polls it each frame.
    /// </summary>
    private EDisconnectCause? connectingFailure;
    /// <summary>
    /// Null until the room reports that its users have joined. An empty array counts as joined, and
    /// Conclude then rejects it.
    /// </summary>
    private PlayerId[]? playersIds;

    public Matchmaking(RealtimeClient client, BaseMatchmakingInfo matchmakingInfo, string accessToken)
    {
        (this.client, this.matchmakingInfo) = (client, matchmakingInfo);
        search = GamePlayEngine.CoroutineRunner(Search(accessToken));
    }

    public EMatchmakingCode Code { get; private set; }

    public PlayerId PlayerId { get; private set; }

    public PlayerId OpponentId { get; private set; }

    private static Log Log => GameEngine.Platform.Log;

    private bool HaveUsersJoined => playersIds is not null;

    private long Elapsed => TimeUtil.Epoch - matchmakingBegintAt;

    /// <summary>
    /// The code is not set here: Canceled comes from the finally block of Search, which runs when
    /// the coroutine is stopped.
    /// </summary>
    public void Cancel() => GamePlayEngine.CoroutineStopper(search);

    /// <summary>On the search screen, if that is up.</summary>
    public static void Show(ESearchStep step) =>
        GameEngine.Module<IUIModule>().GetView<IOpponentSearchView>(EScreen.OpponentSearchScreen)?.ShowStep(step);

    private IEnumerator Search(string accessToken)
    {
        analyticsModule.TrackEvent(new AnalyticMatchmakingStartEvent(matchmakingInfo.Tier));
        client.ConnectingFailed += OnFailedToConnectToPhoton;
        MatchmakingEvent.Update.AddListener(Update);
        try
        {
            // The first pass has no patience, so one failed attempt ends the search. A later pass
            // only happens when the line broke during FindOpponent, and it may retry for
            // ReconnectMs. The loop ends once FindOpponent returns with the client still
            // connected, whether or not an opponent was found.
            for (var patienceMs = 0; !client.IsConnected; patienceMs = ReconnectMs)
            {
                Show(ESearchStep.LookingForGame);
                yield return Connect(accessToken, patienceMs);
                if (!client.IsConnected)
                {
                    Log.Error($"{nameof(OnFailedToConnectToPhoton)} :: {connectingFailure}");
                    Fail(EMatchmakingCode.ConnectToMasterFailed, AnalyticMatchmakingFailEvent.EFailReason.CannnotReachMaster);
                    yield break;
                }

                yield return FindOpponent();
            }

            Conclude();
        }
        finally
        {
            client.ConnectingFailed -= OnFailedToConnectToPhoton;
            MatchmakingEvent.Update.RemoveListener(Update);
            // Conclude and Fail have set a code by the time they return, so None here means that
            // the search was stopped midway.
            if (Code == EMatchmakingCode.None)
            {
                Log.Info("Matchmaking : CANCELED");
                Code = EMatchmakingCode.Canceled;
            }
        }
    }

    private IEnumerator Connect(string accessToken, int patienceMs)
    {
        var end = TimeUtil.Epoch + patienceMs;
        while (true)
        {
            // Cleared before each attempt; a cause left from the previous one would end the wait
            // below at once.
            connectingFailure = null;
            client.Connect(GameEngine.Platform.Device.Version, accessToken);
            while (!client.IsConnected && connectingFailure is null)
            {
                yield return null;
            }

            // The time is checked only after an attempt is decided, so there is at least one
            // attempt even with a patience of 0, and the last one may run past the end.
            if (client.IsConnected || TimeUtil.Epoch >= end)
            {
                yield break;
            }

            yield return Yielders.WaitForSeconds(1);
        }
    }

    private IEnumerator FindOpponent()
    {
        // Forgets the players of a room that was lost with the line; otherwise this pass would
        // count them as joined and look for nobody.
        playersIds = null;
        if (matchmakingInfo.JoinRoomInfo is { } joinRoomInfo)
        {
            yield return TryJoinRoom(joinRoomInfo);
        }

        if (!HaveUsersJoined)
        {
            yield return CreateRoom();
        }
    }

    private IEnumerator TryJoinRoom(JoinRoomInfo info)
    {
        Log.Info($"Matchmaking : waiting {info.Timeout} ms for a room to join");
        // The attempts share the timeout evenly: 9000 ms and 3 attempts give 3000 ms each. The
        // query is built anew each time, so the range of trophies can differ between attempts.
        for (var attempt = 0; attempt < info.JoinAttemptCount && !HaveUsersJoined; attempt++)
        {
            client.JoinRandomRoom(info.SqlQuery());
            yield return UntilUsersJoined(info.Timeout / info.JoinAttemptCount);
            Log.Info(HaveUsersJoined ? "Matchmaking : TJR Success" : "TryJoinRoom TimedOut");
        }
    }

    /// <summary>When the last attempt to join succeeds just now, the service refuses the new room, and the users join all the same.</summary>
    private IEnumerator CreateRoom()
    {
        // The wait for the bot is in seconds, the limit in milliseconds: a wait of 8 gives 13000.
        // A standard room may draw up to five quarters of the wait, here 10 seconds, which the
        // grace still covers.
        var limitMs = (matchmakingInfo.WaitBeforeBot * 1000) + CreateRoomGraceMs;
        Log.Info($"Matchmaking : waiting {limitMs} ms for an opponent in a new room");
        Show(ESearchStep.WaitingForJoin);
        client.CreateRoom(matchmakingInfo.CreateRoomOptions());
        return UntilUsersJoined(limitMs);
    }

    private IEnumerator UntilUsersJoined(int limitMs)
    {
        var deadline = TimeUtil.Epoch + limitMs;
        // Ends on a join, a broken line or the deadline without telling which; callers look at
        // HaveUsersJoined and IsConnected afterwards.
        while (!HaveUsersJoined && client.IsConnected && TimeUtil.Epoch < deadline)
        {
            yield return null;
        }
    }

    private void Conclude()
    {
        if (playersIds is null)
        {
            Log.Info("Create room timeout");
            Fail(EMatchmakingCode.Timeout, AnalyticMatchmakingFailEvent.EFailReason.Timeout);
            return;
        }

        var local = new PlayerId(client.Room?.LocalActorNumber ?? 0);
        // Exactly one of two ids must be the local player. For local player 2, [1, 2] passes and
        // makes 1 the opponent, while [1, 3], [2, 2] and a list of any other length fail.
        if (playersIds is not [var first, var second] || (first == local) == (second == local))
        {
            Log.Error($"The room has paired [{string.Join(", ", playersIds)}], and this is player {local}.");
            Fail(EMatchmakingCode.Other, AnalyticMatchmakingFailEvent.EFailReason.Unknown);
            return;
        }

        // The pair is complete, so the room is closed and hidden to keep other searches from
        // joining it.
        client.SetRoomOpen(false);
        client.SetRoomVisible(false);
        Show(ESearchStep.OpponentFound);
        (PlayerId, OpponentId, Code) = (local, first == local ? second : first, EMatchmakingCode.Success);
        analyticsModule.TrackEvent(new AnalyticMatchmakingSuccessEvent(matchmakingInfo.Tier, Elapsed));
    }

    private void Fail(EMatchmakingCode code, AnalyticMatchmakingFailEvent.EFailReason reason)
    {
        Code = code;
        analyticsModule.TrackEvent(new AnalyticMatchmakingFailEvent(matchmakingInfo.Tier, Elapsed, reason));
    }

    private void OnFailedToConnectToPhoton(EDisconnectCause cause) => connectingFailure = cause;

    private void Update(MatchmakingCommandDto dto)
    {
        if (dto.status == EMatchmakingStep.UsersJoined)
        {
            // Missing ids become an empty array, so the wait ends now and the search fails with
            // Other instead of running into its timeout.
            playersIds = dto.playerIds ?? [];
            Log.Info($"User joined ! {string.Join(", ", playersIds)}");
        }
    }
}
