/*
 * Lists a single sample of the rewarded video modal, whose function asks the analytics module to
 * show the video for the DOUBLE_COINS placement.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples;

/// <summary>The video that is watched for a reward.</summary>
internal sealed class AdSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        ManagedSample.By(EScreen.RewardedVideoModal, static () => GameEngine.Module<IAnalyticsModule>().ShowRewardedVideo(EPlacement.DOUBLE_COINS)),
    ];
}
