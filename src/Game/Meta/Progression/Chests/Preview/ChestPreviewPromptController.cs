/*
 * Connects the chest preview with its caller and with the rewarded video. The main button runs the
 * caller's callback and closes the prompt. The video button takes a processing hold, shows the
 * video and, once it reports back, applies the reward, fetches the chests again and closes. The
 * hold in waitForVideo also serves as the flag that a video is under way.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>Shows what a chest can hold before the player starts, pays for or claims it, and offers a video that shortens its timer.</summary>
public sealed class ChestPreviewPromptController : ScreenController<ChestPreviewPromptView>
{
    private const string ProcessingKey = "AdsProcess";

    private readonly IAnalyticsModule analytics = GameEngine.Module<IAnalyticsModule>();
    /// <summary>
    /// Null until a video starts and not set back to null afterwards, so going back and starting a
    /// second video stay blocked until the prompt closes itself.
    /// </summary>
    private IDisposable? waitForVideo;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var info = Info<ChestPreviewPromptControllerInfo>();
        var inventory = GameEngine.Module<IInventoryModule>();
        Screen.ButtonClicked += ScreenOnButtonClicked;
        Screen.OnUnlockNow += OnUnlockWithVideo;
        Screen.SetChestData(info.ChestData, info.ButtonType, GameEngine.Module<IChestModule>().VideoMinutes);
        Screen.SetDayOrbsCount(inventory.SunGems);
        Screen.SetNightOrbsCount(inventory.MoonGems);
        yield break;
    }

    protected override void OnBack()
    {
        if (waitForVideo is null)
        {
            CloseSelf();
        }
    }

    protected override void OnDestroy_Internal()
    {
        // Removing a handler that was not added does nothing, so this needs no check whether a
        // video was started.
        analytics.OnVideoCompleteWithReward -= OnVideoWatched;
        waitForVideo?.Dispose();
    }

    private void ScreenOnButtonClicked()
    {
        Info<ChestPreviewPromptControllerInfo>().ButtonCallback?.Invoke();
        CloseSelf();
    }

    private void OnUnlockWithVideo()
    {
        if (waitForVideo is null && analytics.IsRewardedVideoAvailable(EPlacement.CHEST_TIMER))
        {
            waitForVideo = GameEngine.Module<IProcessingModule>().Hold(ProcessingKey);
            // Subscribed before the video is shown, so that no result can come too early to be
            // heard.
            analytics.OnVideoCompleteWithReward += OnVideoWatched;
            analytics.ShowRewardedVideo(EPlacement.CHEST_TIMER);
        }
    }

    /// <summary>Also after a failure the services are asked: they may have granted the reward all the same.</summary>
    private void OnVideoWatched(bool error, object? reward)
    {
        // The event belongs to the module and serves other videos too, so one result ends the
        // subscription.
        analytics.OnVideoCompleteWithReward -= OnVideoWatched;
        // The cast gives null for a missing reward or one of another type, and TakeReward then
        // relies on the fetch alone.
        StartTask(TakeReward(reward as ReduceChestTimerResponse));
    }

    private IEnumerator TakeReward(ReduceChestTimerResponse? reward)
    {
        var chests = GameEngine.Module<IChestModule>();
        if (reward is not null)
        {
            chests.UpdateChest(reward.gameChest);
        }

        yield return chests.GetChest();
        chests.UpdateChest(chest: null);
        waitForVideo?.Dispose();
        CloseSelf();
    }
}
