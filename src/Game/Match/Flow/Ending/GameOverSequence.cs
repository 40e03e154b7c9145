/*
 * Plays the end of a match as one chain of coroutines, chosen by the win condition. Play runs
 * Steps as a task of its own; Steps tracks the cause, lets Present show the last scene, opens the
 * result screen, reports to the guide and disconnects from the room. A lost connection in the
 * tutorial leaves this chain early, and a canceled match gets a popup in place of the result.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Result;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Flow.Ending;

/// <summary>What follows the room's word that the match is over: its last scene, the result, and the way out of the room.</summary>
internal sealed class GameOverSequence(PlayerId winner, EEndGameCondition winCondition)
{
    private const float PauseSeconds = 1;

    private readonly IAppTransitionModule appTransitionModule = GameEngine.Module<IAppTransitionModule>();
    private readonly IBattleGuide guide = GameEngine.Module<IBattleGuide>();
    private readonly IUIModule uiModule = GameEngine.Module<IUIModule>();

    /// <param name="hasGameFlow">False when the match ends before its introduction is over.</param>
    public IEnumerator Play(bool hasGameFlow)
    {
        // Kept as a task so that its state can be read after the wait. If a step fails, the player
        // is taken to the menu and not left in a finished match.
        var steps = GamePlayEngine.CoroutineRunner(Steps(hasGameFlow));
        yield return steps;
        if (steps.State == FrameTaskState.Failed)
        {
            appTransitionModule.GoToMenu();
        }
    }

    private IEnumerator Steps(bool hasGameFlow)
    {
        TrackHowItEnded();
        if (GamePlayEngine.Battle.Type == EBattleType.Tutorial && winCondition == EEndGameCondition.Disconnected)
        {
            // Started on GameEngine and not awaited, as this sequence ends here: no result screen
            // and no Disconnect follow.
            GameEngine.CoroutineRunner(guide.OnTutorialInterrupted());
            yield break;
        }

        yield return guide.NotifyTutorialEvent(ETutorialEvent.BattleCompleted);
        // Without an introduction that has ended, the closing scene is skipped, but the result and
        // the disconnecting still follow.
        if (hasGameFlow)
        {
            yield return Present();
        }

        GamePlayEngine.Module<IFloatingTextModule>().Clear();
        guide.DisposeHint();
        var isCanceled = winCondition == EEndGameCondition.MatchCanceled;
        if (!isCanceled)
        {
            yield return uiModule.ShowViewAsync(EScreen.ResultScreen, EViewLayer.Main, new ResultScreenControllerInfo(winner, winCondition));
        }

        // Not a task of the match: the services must hear of a victory, however soon the player leaves.
        yield return GameEngine.CoroutineRunner(guide.OnMatchCompleted(winner == GamePlayEngine.Module<IPlayerModule>().LocalPlayerId));
        // Comes after the guide has finished with the completed match, and before the popup of a
        // canceled one, so the player confirms that with the room already left.
        GamePlayEngine.Module<IPhotonProtocolModule>().Disconnect();
        if (isCanceled)
        {
            yield return LeaveCanceledMatch();
        }
    }

    private void TrackHowItEnded()
    {
        // The other conditions, such as KillHero and PortalRush, are not tracked here.
        switch (winCondition)
        {
            case EEndGameCondition.Disconnected:
                MatchAnalytics.TrackConnectionLost(namesHero: true);
                break;
            case EEndGameCondition.MatchCanceled:
                MatchAnalytics.TrackCanceled();
                break;
            case EEndGameCondition.Forfeit:
                MatchAnalytics.TrackForfeit();
                break;
        }
    }

    private IEnumerator Present()
    {
        // A hero's death has been shown by the command that destroyed it.
        if (winCondition == EEndGameCondition.PortalRush)
        {
            yield return GamePlayEngine.Module<IScriptedSequenceModule>().Execute<EnterPortalSequence>(rush => rush.Init(winner));
        }
        else if (winCondition != EEndGameCondition.KillHero)
        {
            // The pattern covers both conditions before the winner is compared, so the
            // announcement appears only to a local winner whose opponent forfeited or
            // disconnected. The loser of a forfeit, like the players of a canceled match, sees
            // just the pause of one second.
            if (winCondition is EEndGameCondition.Forfeit or EEndGameCondition.Disconnected && winner == GamePlayEngine.Module<IPlayerModule>().LocalPlayerId)
            {
                IHud.Current?.AnnounceForfeit(isGone: winCondition == EEndGameCondition.Disconnected);
            }

            yield return Yielders.WaitForSeconds(PauseSeconds);
        }

        if (guide.IsTutorialInProgress())
        {
            MatchAnalytics.Track(new AnalyticTutorialEvent(AnalyticTutorialEvent.ETutorialStepAnalytic.BeatVorira));
            // BattleWon needs a real decision on the board: after a forfeit the step above is
            // still tracked, but this event is left out.
            if (winCondition is EEndGameCondition.KillHero or EEndGameCondition.PortalRush)
            {
                yield return guide.NotifyTutorialEvent(ETutorialEvent.BattleWon);
            }
        }
    }

    /// <summary>
    /// Only reached for MatchCanceled. In a running tutorial battle the guide takes over and the
    /// menu is not opened; otherwise the popup has to be confirmed first.
    /// </summary>
    private IEnumerator LeaveCanceledMatch()
    {
        // The scripted steps before the training begin their match anew.
        if (guide.IsTutorialInProgress() && GamePlayEngine.Battle.Type == EBattleType.Tutorial)
        {
            GameEngine.CoroutineRunner(guide.OnTutorialInterrupted());
            yield break;
        }

        yield return InfoPopup.UntilConfirmed(InfoPopup.ShowMatchCanceled);
        appTransitionModule.GoToMenu();
    }
}
