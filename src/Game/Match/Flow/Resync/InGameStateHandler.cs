using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Resync;

/// <summary>
/// Watches the connection during a match: it resynchronises when that is back, when the room has gone on without a word, and
/// when the room's board stays another one; it leaves the match when the connection is lost for good. A minimised window
/// plays on, so it has missed nothing when it is restored.
/// </summary>
internal sealed class InGameStateHandler(ResyncProcess resyncProcess)
{
    private const float WatchSeconds = 2;

    /// <summary>
    /// A game that acts is silent for 5 seconds in the middle of an action, and may hang meanwhile on a busy machine. If it is away
    /// instead, that is known by then.
    /// </summary>
    private const int LongestSilenceSeconds = 11;

    private readonly IAppStateListenerModule appStateListener = GameEngine.Module<IAppStateListenerModule>();
    private readonly IBattleGuide guide = GameEngine.Module<IBattleGuide>();
    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();
    private readonly ICommandModule commandModule = GamePlayEngine.Module<ICommandModule>();
    private readonly IGameFlowModule gameFlowModule = GamePlayEngine.Module<IGameFlowModule>();
    private readonly IPhotonProtocolModule connection = GamePlayEngine.Module<IPhotonProtocolModule>();
    private readonly BoardComparison board = new();
    private GamePlayEngine.AppState appState;
    private bool isTransitionOccurring;

    /// <summary>Also an end that cannot be read.</summary>
    private bool isEndWritten;

    /// <summary>For how many seconds of rest the board has not been that of the room.</summary>
    private int differentSeconds;

    /// <summary>Whether the room has closed, ended the match or started a turn, and nothing is under way here that would follow it.</summary>
    private bool IsBehind => connection.Connected && GamePlayEngine.IsAtRest && !resyncProcess.IsRunning && !gameFlowModule.InBetweenTurns
        && (!connection.IsInRoom || isEndWritten || (gameFlowModule.IsGamePlaying() && clockModule.CurrentTurn > clockModule.BegunTurn));

    private bool IsWatching => connection.IsInRoom && clockModule.BegunTurn >= 0 && clockModule.BegunTurn == clockModule.CurrentTurn && !commandModule.IsSpeaker;

    public void Enable()
    {
        appStateListener.ApplicationFocus += OnApplicationFocus;
        appStateListener.ApplicationQuit += OnApplicationQuit;
        connection.Reconnected += OnReconnect;
        connection.Disconnected += OnDisconnected;
        connection.FatalDisconnect += OnFatalDisconnect;
        commandModule.CommandComplete += entry => differentSeconds = entry.Code.Queue ? 0 : differentSeconds;
        GamePlayEngine.Module<IGameplayProtocolModule>().Properties.AddRoomPropertyListener(RoomProperties.GameOver, () => isEndWritten = true);
        (isTransitionOccurring, isEndWritten) = (false, false);
        Set(GamePlayEngine.AppState.HasFocus, appStateListener.HasFocus);
        Set(GamePlayEngine.AppState.HasConnection, connection.Connected);
        GamePlayEngine.CoroutineRunner(WatchForMissedEvents());
        GamePlayEngine.CoroutineRunner(WatchForDifferences());
    }

    public void Disable()
    {
        appStateListener.ApplicationFocus -= OnApplicationFocus;
        appStateListener.ApplicationQuit -= OnApplicationQuit;
        connection.Reconnected -= OnReconnect;
        connection.Disconnected -= OnDisconnected;
        connection.FatalDisconnect -= OnFatalDisconnect;
    }

    private void Set(GamePlayEngine.AppState flag, bool isSet)
    {
        appState = isSet ? appState | flag : appState & ~flag;
        GamePlayEngine.UpdateAppState(appState);
    }

    private void OnApplicationFocus(bool hasFocus) => Set(GamePlayEngine.AppState.HasFocus, hasFocus);

    private void OnReconnect()
    {
        GameEngine.Platform.Log.Info(nameof(OnReconnect));
        Set(GamePlayEngine.AppState.HasConnection, true);

        // The scripted battle is never resynchronised, and its lessons would wait for ever for what was not sent; but who has won, has won.
        if (guide.IsTutorialInProgress() && GamePlayEngine.Battle.Type == EBattleType.Tutorial && GamePlayEngine.IsInGame && !GamePlayEngine.IsDecided)
        {
            GameEngine.CoroutineRunner(guide.OnTutorialInterrupted());
        }
        else if (gameFlowModule.PreGameFlowComplete && !guide.IsTutorialInProgress() && !commandModule.IsSpeakerOfRunningTurn)
        {
            GamePlayEngine.Resync(isAutoResync: false, isNewTurn: false);
        }
    }

    private void OnDisconnected()
    {
        Set(GamePlayEngine.AppState.HasConnection, false);
        resyncProcess.Stop();
    }

    private void OnApplicationQuit()
    {
        Set(GamePlayEngine.AppState.Running, false);
        connection.Disconnect();
    }

    private void OnFatalDisconnect()
    {
        GameEngine.Platform.Log.Info("InGameStateHandler: OnFatalDisconnect");
        OnDisconnected();

        // Before the game flow the match's start answers for a failure, and an ending needs the room no more.
        if (isTransitionOccurring || !GamePlayEngine.IsInGame)
        {
            return;
        }

        isTransitionOccurring = true;
        if (guide.IsTutorialInProgress())
        {
            GameEngine.CoroutineRunner(guide.OnTutorialInterrupted());
            return;
        }

        MatchAnalytics.TrackConnectionLost(namesHero: false);

        // At once: the opponent wins while the player still reads.
        GameEngine.CoroutineRunner(UnfinishedMatch.Close());
        GameEngine.CoroutineRunner(LeaveMatch());
    }

    private static IEnumerator LeaveMatch()
    {
        yield return InfoPopup.UntilConfirmed(InfoPopup.ShowReconnectingFail);
        GameEngine.Module<IAppTransitionModule>().GoToMenu();
    }

    /// <summary>An event that could not be read is said only once.</summary>
    private IEnumerator WatchForMissedEvents()
    {
        var wasBehind = false;
        while (!GamePlayEngine.GameIsOver)
        {
            var isBehind = IsBehind;
            if (isBehind && wasBehind)
            {
                yield return GamePlayEngine.Resync(isAutoResync: true, isNewTurn: false);

                // An end that was written meanwhile, and can be read, is found the next time.
                if ((isEndWritten || !connection.IsInRoom) && connection.Connected && !GamePlayEngine.IsDecided && !GamePlayEngine.GameIsOver)
                {
                    GameOverEvent.Announce(PlayerId.Invalid, isEndWritten ? EEndGameCondition.None : EEndGameCondition.MatchCanceled);
                }
            }

            wasBehind = isBehind;
            yield return Yielders.WaitForSeconds(WatchSeconds);
        }
    }

    /// <summary>
    /// Who was away in the middle of an action, or whose opponent was, has heard only a part of it. The player who acts knows best, and
    /// tells the room the rest when they are back.
    /// </summary>
    private IEnumerator WatchForDifferences()
    {
        while (!GamePlayEngine.GameIsOver)
        {
            yield return Yielders.WaitForSeconds(1);
            var differs = IsWatching && !connection.IsOpponentAway && GamePlayEngine.IsAtRest && !resyncProcess.IsRunning && !board.IsThatOfRoom();
            differentSeconds = differs ? differentSeconds + 1 : 0;
            if (differentSeconds > LongestSilenceSeconds)
            {
                differentSeconds = 0;
                yield return GamePlayEngine.Resync(isAutoResync: true, isNewTurn: false);
            }
        }
    }
}
