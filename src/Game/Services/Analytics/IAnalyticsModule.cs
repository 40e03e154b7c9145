using Fennow.Game.Services.Ads;

namespace Fennow.Game.Services.Analytics;

/// <summary>Takes the facts for the reports, and plays videos for a reward.</summary>
public interface IAnalyticsModule
{
    /// <summary>
    /// Ends every <see cref="ShowRewardedVideo"/>: with false and the record that the services pushed, or with true and
    /// nothing when the video failed, was closed early or brought no reward in time. A late record is raised too.
    /// </summary>
    event Action<bool, object?> OnVideoCompleteWithReward;

    bool ShouldAskTrackingAuthorization();

    ETrackingAuthorizationStatus GetTrackingAuthorizationStatus();

    /// <summary>Only a request to allow it is answered.</summary>
    void RequestTrackingAuthorization(bool state, Action<ETrackingAuthorizationStatus>? onComplete);

    void TrackEvent(AnalyticEvent analyticEvent);

    /// <summary>Tells who plays, by the public user id; videos are available from then on.</summary>
    void SetAccountId(string accountId);

    bool IsRewardedVideoAvailable(EPlacement placement);

    void ShowRewardedVideo(EPlacement placement);

    PlacementInfo? GetPlacementInfo(EPlacement placement);

    bool IsRewardedVideoPlacementCapped(EPlacement placement);
}
