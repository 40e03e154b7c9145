using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Services.Ads;

/// <summary>Plays a video, tells the services that it was watched, and waits for the reward that they push.</summary>
internal sealed class RewardedVideos
{
    private const float MAX_TIME_WAIT_FOR_BACKEND = 15;
    private const EScreen Modal = EScreen.RewardedVideoModal;

    private RewardedVideoConfig? config;
    private FrameTask? playing;
    private FrameTask? waitForRewardRoutine;
    private EPlacement shown;

    /// <inheritdoc cref="Analytics.IAnalyticsModule.OnVideoCompleteWithReward"/>
    public event Action<bool, object?>? Completed;

    public bool IsReady => config is not null && !IsPlaying;

    private bool IsPlaying => playing is { IsOver: false };

    private bool IsWaiting => waitForRewardRoutine is { IsOver: false };

    public void Start(RewardedVideoConfig loaded)
    {
        config = loaded;
        NetworkCom.SocketEvents.ReplaceListener<ReduceChestTimerResponse>(reward => OnReward(EPlacement.CHEST_TIMER, reward));
        NetworkCom.SocketEvents.ReplaceListener<TapjoyDoubleCoinResponse>(reward => OnReward(EPlacement.DOUBLE_COINS, reward));
        NetworkCom.SocketEvents.ReplaceListener<GiveCampaignReplayRewardResponse>(reward => OnReward(EPlacement.CAMPAIGN_REWARD, reward));
    }

    public PlacementInfo? InfoOf(EPlacement placement) => config?.Placements.GetValueOrDefault(placement);

    /// <summary>Only while <see cref="IsReady"/>. It ends the wait for an earlier reward.</summary>
    public void Show(EPlacement placement)
    {
        Stop();
        shown = placement;
        playing = Run(Play(config ?? throw new InvalidOperationException("No video is ready before the module has started.")));
    }

    public void Refuse(EPlacement placement) => Fail($"No video is ready for {placement}.");

    public void Stop() => GameEngine.Platform.Tasks.StopAllOf(this);

    private FrameTask Run(IEnumerator procedure) => GameEngine.Platform.Tasks.Start(procedure, owner: this);

    private IEnumerator Play(RewardedVideoConfig video)
    {
        var ui = GameEngine.Module<IUIModule>();
        var isWatched = false;
        ui.ShowView(Modal, EViewLayer.Modal, new RewardedVideoModalControllerInfo(video.Seconds, InfoOf(shown), () => isWatched = true));

        // However it goes away, also when it never came: the caller holds a lock until it hears of the end.
        while (ui.IsTransitioning(Modal) || ui.IsViewLoaded(Modal))
        {
            yield return null;
        }

        // Over for whoever hears of it: a listener may offer the next video at once.
        playing = null;
        if (isWatched)
        {
            waitForRewardRoutine = Run(WaitForReward());
        }
        else
        {
            Fail($"The video for {shown} did not play to its end.");
        }
    }

    private IEnumerator WaitForReward()
    {
        var clock = GameEngine.Platform.Clock;
        var due = clock.RealTime + MAX_TIME_WAIT_FOR_BACKEND;
        var report = GameEngine.Module<INetworkModule>().SendChange(
            WebServiceURL.AdsCompleted.With(new CompletedVideo { placement = InfoOf(shown)?.PlacementName ?? "" }));

        // After a refusal no push will come. After any other failure the report may still have arrived.
        while (clock.RealTime < due && report is not { Complete: true, Error: ServerExceptionResponse })
        {
            yield return null;
        }

        waitForRewardRoutine = null;
        Fail($"No reward came for {shown}.");
    }

    private void OnReward(EPlacement earnedAt, object reward)
    {
        GameEngine.Platform.Log.Info($"Reward received: {reward.GetType().Name}");

        // The late reward of an earlier video is not what this caller waits for; the next refresh of the inventory brings it.
        if ((IsPlaying || IsWaiting) && earnedAt != shown)
        {
            return;
        }

        if (waitForRewardRoutine is { } wait)
        {
            GameEngine.Platform.Tasks.Stop(wait);
        }

        Completed?.Invoke(false, reward);
    }

    private void Fail(string reason)
    {
        GameEngine.Platform.Log.Info(reason);
        Completed?.Invoke(true, null);
    }
}
