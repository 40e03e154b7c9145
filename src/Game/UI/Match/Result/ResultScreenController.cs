/*
 * Runs the result screen from the outcome to the return to the menu. Outcome and rewards arrive
 * apart: ShowOutcome takes the winner from the controller info, while ShowResult takes the
 * services' result, either at once or when its event comes. A video can add gold once the rewards
 * are shown, and its wait is closed by EndWaitForVideo both on completion and when the screen is
 * destroyed. Leave is the common way out for both the done and the upgrade button.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Hub.Main;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Match;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.UI.Match.Result;

/// <summary>Ends a match: the outcome, what the services say it has brought, a video for more gold, and the way to the hub.</summary>
public sealed class ResultScreenController : ScreenController<ResultScreenView>
{
    private const string ProcessingKey = "AdsProcess";

    private readonly IAccountModule accountModule = GameEngine.Module<IAccountModule>();
    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();

    // A match without the services has none, and its result never comes.
    private readonly IGameResultModule? gameResultModule = GamePlayEngine.FindModule<IGameResultModule>();
    /// <summary>
    /// Set by ShowResult or by the first Leave; it keeps Leave from forcing an update that is not
    /// needed.
    /// </summary>
    private bool resultsWereReceived;
    /// <summary>
    /// Holds the processing state while a video runs; null when none does.
    /// </summary>
    private IDisposable? waitForVideo;

    private static Battle Battle => GamePlayEngine.Battle;

    /// <summary>
    /// Availability, the offer and the video itself all use this placement, so the gold promised
    /// belongs to the video shown.
    /// </summary>
    private static EPlacement Placement => Battle.Type == EBattleType.Campaign ? EPlacement.CAMPAIGN_REWARD : EPlacement.DOUBLE_COINS;

    protected override IEnumerator Initialize_Internal()
    {
        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Result_Screen"));
        if (Battle.Type == EBattleType.Tutorial)
        {
            analyticsModule.TrackEvent(new AnalyticTutorialEvent(ETutorialStepAnalytic.TutorialResultScreen));
        }

        // The result may have come before this screen did, and its event would then be missed, so
        // the stored one is looked at first.
        if (gameResultModule?.EndGameResult is { } result)
        {
            ShowResult(result);
        }
        else if (gameResultModule is not null)
        {
            Subscribe(ShowResult, gameResultModule.EndGameResultReceive);
        }

        var players = GamePlayEngine.Module<IPlayerModule>();
        Screen.DoneButtonClicked += () => Leave();
        Screen.TapjoyClicked += OnUnlockWithVideo;
        // Leave runs first, as its task is the argument. The routine runs on GameEngine and not as
        // a task of this screen, which is on its way out.
        Screen.UpgradeClicked += () => GameEngine.CoroutineRunner(DeckEntrance.OpenUpgrades(Leave()));
        Screen.UpdateTierIcon(GameEngine.Module<IDatabasesModule>().Tier[accountModule.CurrentTier].LowResIconId);
        Screen.ShowPlayers(players.GetLocalPlayerInfo(), players.GetRemotePlayerInfo());
        // Without this info the view never learns of a victory or defeat and does not start its
        // result animation, even if rewards arrive.
        if (ControllerInfo is ResultScreenControllerInfo info)
        {
            ShowOutcome(info.Winner == players.LocalPlayerId, info.Condition);
        }
        else
        {
            Platform.Log.Warning("Result Screen: no winner information was sent.");
        }

        GameEngine.Module<IMusicModule>().FadeVolume(Screen.LowerMusicVolume, Screen.LowerMusicFadeDuration);
        yield break;
    }

    /// <summary>
    /// The analytics module is not owned by this screen, so a handler left on its event would still
    /// be called after the screen is gone.
    /// </summary>
    protected override void OnDestroy_Internal() => EndWaitForVideo();

    private void ShowOutcome(bool isVictory, EEndGameCondition condition)
    {
        // A defeat does not clear a flag that an earlier victory has set.
        MainHubBattleSection.IsNewlyActivate |= isVictory;
        // Battles are matched by type and index: index 0 reports the first training step, 1 the
        // second, and any other the third. Other types report none.
        ETutorialStepAnalytic? training = Battle switch
        {
            (EBattleType.Training, 0) => isVictory ? ETutorialStepAnalytic.TrainingBattle01Completev2 : ETutorialStepAnalytic.TrainingBattle01Loss,
            (EBattleType.Training, 1) => isVictory ? ETutorialStepAnalytic.TrainingBattle02Completev2 : ETutorialStepAnalytic.TrainingBattle02Loss,
            (EBattleType.Training, _) => isVictory ? ETutorialStepAnalytic.TrainingBattle03Completev2 : ETutorialStepAnalytic.TrainingBattle03Loss,
            _ => null,
        };
        if (training is { } step)
        {
            analyticsModule.TrackEvent(new AnalyticTutorialEvent(step));
        }

        Screen.ReasonTxt.Term = condition switch
        {
            EEndGameCondition.KillHero => isVictory ? "Screens/Result/txtEnemyFell" : "Screens/Result/txtHeroFell",
            EEndGameCondition.PortalRush => isVictory ? "Screens/Result/txtPortalWon" : "Screens/Result/txtPortalLost",
            EEndGameCondition.Disconnected => isVictory ? "Screens/HudScreen/txtOpponentGone" : "Screens/Result/txtConnectionLost",
            EEndGameCondition.Forfeit => isVictory ? "Screens/PopupPrompt/TitleOpponentForfeit" : "Screens/Result/txtGaveUp",
            _ => "",
        };
        Screen.StartResultAnimation(isVictory);
    }

    private void ShowResult(EndOfGamePlayerUpdate result)
    {
        resultsWereReceived = true;
        var chests = GameEngine.Module<IChestModule>();
        // The gain shown is measured from the clamped number: from 95 to 110 trophies, with no
        // tier holding 110 and the player's own ending at 100, it shows 100 and a gain of 5.
        var trophies = ResultScreenRewardVisualData.ClampTrophies(result, GameEngine.Module<IGameBalancingModule>().AllTiers(), accountModule.CurrentTier);
        // Full chest slots are worth a word only where a chest could have been won, so not after a
        // defeat, a tutorial or a campaign battle.
        var couldFillSlot = result.winner && Battle.Type is not (EBattleType.Tutorial or EBattleType.Campaign);
        // GoldDelta already includes the doubled part: 50 gained and 50 from doubling show as 100.
        // A zero for VideoGold or UpgradeCount hides the button concerned.
        Screen.UpdateRewards(new ResultScreenRewardVisualData
        {
            SunGems = result.sunGems,
            MoonGems = result.moonGems,
            HasLostSunGems = result.sunGemsLost > 0,
            HasLostMoonGems = result.moonGemsLost > 0,
            GoldDelta = result.softCurrencyGained + result.doubleCoinsGained,
            Tier = trophies,
            TierDelta = trophies - result.oldTrophies,
            Chest = result.chestGained is { } chest ? chests.ChestsData.GetValueOrDefault(chest.Subtype) : null,
            DisplayNoMoreChestSlots = couldFillSlot && result.chestGained is null && !chests.HasFreeChestSlot(),
            DoubleCoinActive = result.doubleCoinsGained > 0,
            VideoGold = analyticsModule.IsRewardedVideoAvailable(Placement) ? result.softCurrencyIfWatchingAd : 0,
            UpgradeCount = result.winner || GameEngine.Module<IGuide>().IsTutorialInProgress() ? 0 : DeckEntrance.UpgradeCount,
        });
    }

    private void OnUnlockWithVideo()
    {
        // Hidden before anything else, so a second click cannot start another hold and
        // subscription.
        Screen.TapjoyButton.Object.SetActive(false);
        if (analyticsModule.IsRewardedVideoAvailable(Placement))
        {
            waitForVideo = GameEngine.Module<IProcessingModule>().Hold(ProcessingKey);
            // Subscribed before the video is shown, so that its completion cannot be missed.
            analyticsModule.OnVideoCompleteWithReward += OnVideoWatched;
            analyticsModule.ShowRewardedVideo(Placement);
        }
    }

    private void OnVideoWatched(bool error, object? reward)
    {
        // The wait ends before the reward is judged, so an error or an unknown reward also
        // releases the hold.
        EndWaitForVideo();
        // A doubled sum of 120 adds 60. A campaign replay brings its own sum in full.
        var gold = reward switch
        {
            // The doubled sum, of which the player has one half already.
            TapjoyDoubleCoinResponse doubled => doubled.coins / 2,
            GiveCampaignReplayRewardResponse replay => replay.newSoftCurrency,
            _ => 0,
        };
        if (!error && gold > 0)
        {
            // Raises the balance held here by the same sum that the view then counts up.
            GameEngine.Module<IInventoryModule>().SoftCurrency += gold;
            Screen.OnTapjoyRewarded(gold);
        }
    }

    /// <summary>
    /// May be called with no video running: removing an absent handler does nothing, and the hold
    /// is then null.
    /// </summary>
    private void EndWaitForVideo()
    {
        analyticsModule.OnVideoCompleteWithReward -= OnVideoWatched;
        waitForVideo?.Dispose();
        waitForVideo = null;
    }

    /// <summary>
    /// Returns the transition's task so that the upgrade button can hand it on; the done button
    /// ignores it.
    /// </summary>
    private FrameTask? Leave()
    {
        if (!resultsWereReceived)
        {
            Platform.Log.Info("Result Screen: Result were not received => force stats update");
            gameResultModule?.ForceUpdateEndGameResult();
            // Set even without a result module, so a second call goes straight to the menu
            // transition.
            resultsWereReceived = true;
        }

        return GameEngine.Module<IAppTransitionModule>().GoToMenu();
    }
}
