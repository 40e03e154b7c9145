/*
 * Connects the game's analytics calls to an event file and to rewarded videos. Once the
 * configuration is loaded, Use opens the file, if the device allows it, and starts the videos;
 * until then events are dropped and videos refused. The account id set by SetAccountId is shared:
 * it is written with each event, passed to the registrations, and its presence is a condition for
 * offering a video.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Ads;

namespace Fennow.Game.Services.Analytics;

/// <summary>Writes events to a local file in development and drops them otherwise: nothing about a player leaves the machine.</summary>
public sealed class AnalyticsModule(AssetPath moduleConfigPath) : BaseModule(moduleConfigPath), IAnalyticsModule
{
    private readonly RewardedVideos videos = new();
    private EventFile? eventFile;
    private Registrations? registrations;
    private string userId = "";

    /// <summary>
    /// Listeners are attached directly to the videos, so this module keeps no list and must not
    /// raise the event itself.
    /// </summary>
    public event Action<bool, object?> OnVideoCompleteWithReward
    {
        add => videos.Completed += value;
        remove => videos.Completed -= value;
    }

    public override string Id => nameof(IAnalyticsModule);

    public override long InitTimeout => -1;

    public bool ShouldAskTrackingAuthorization() => false;

    public ETrackingAuthorizationStatus GetTrackingAuthorizationStatus() => ETrackingAuthorizationStatus.ATTrackingManagerPlatformNotSupported;

    public void RequestTrackingAuthorization(bool state, Action<ETrackingAuthorizationStatus>? onComplete)
    {
        if (state)
        {
            onComplete?.Invoke(GetTrackingAuthorizationStatus());
        }
    }

    public void TrackEvent(AnalyticEvent analyticEvent)
    {
        // An event without a name gives an empty array, does not match and is not written.
        if (analyticEvent.GetEventNames() is [var name, ..])
        {
            eventFile?.Append(userId, name, analyticEvent.Arguments());
        }
    }

    public void SetAccountId(string accountId)
    {
        userId = accountId;
        registrations?.SetAccountId(accountId);
    }

    /// <summary>
    /// The placement plays no part in the answer. Without an account id no video is offered.
    /// </summary>
    public bool IsRewardedVideoAvailable(EPlacement placement) => userId.Length > 0 && videos.IsReady;

    public void ShowRewardedVideo(EPlacement placement)
    {
        if (IsRewardedVideoAvailable(placement))
        {
            videos.Show(placement);
        }
        else
        {
            // Refusing raises the completion event as a failure, so a caller that waits for the
            // end still hears of it.
            videos.Refuse(placement);
        }
    }

    public PlacementInfo? GetPlacementInfo(EPlacement placement) => videos.InfoOf(placement);

    /// <summary>Our videos know no cap: the services decide whether a reward is due.</summary>
    public bool IsRewardedVideoPlacementCapped(EPlacement placement) => false;

    public override void Dispose()
    {
        // Stops the running video and reward tasks, which would otherwise go on after the module
        // is gone.
        videos.Stop();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<AnalyticsModuleConfig>(Use);

    private void Use(AnalyticsModuleConfig config)
    {
        var platform = GameEngine.Platform;
        // Without development mode or a folder both fields stay null, and the null-conditional
        // calls above turn tracking into nothing.
        if (platform.Device is { IsDevelopment: true, PersistentFolder: { Length: > 0 } folder })
        {
            eventFile = new EventFile(platform, Path.Combine(folder, config.EventFile));
            registrations = new Registrations(eventFile);
            registrations.Start();
        }

        videos.Start(config.RewardedVideo);
    }
}
