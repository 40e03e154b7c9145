/*
 * Plays rewarded videos in a running game and collects in ends how each one finished: with an
 * error, or with the reward that came from the services. After a video the game reports it and
 * waits up to 15 seconds for a reward. The tests cover a reward that arrives, an early close, a
 * refused report, a wait that runs out and a second video during the wait. Some let the real
 * services respond; others answer the report at the proxy and push rewards by hand.
 */
using Fennow.Engine.Input;
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Tests.Services;

public sealed class RewardedVideoTests : IDisposable
{
    private const string Report = "POST /ads/completed";

    // A chest that takes long enough for a video to leave some of its time.
    private readonly RunningGame game = RunningGame.InMenu("""{"newUser": {"firstChest": "RARE"}, "chest": {"openingSeconds": {"RARE": 10800}}}""");
    /// <summary>
    /// One entry for each time the event is raised, in order; (true, null) is an end without a
    /// reward.
    /// </summary>
    private readonly List<(bool Error, object? Reward)> ends = [];

    /// <summary>
    /// The game field is set before this body runs, so the module belongs to a game that is already
    /// in the menu.
    /// </summary>
    public RewardedVideoTests() => Analytics.OnVideoCompleteWithReward += (error, reward) => ends.Add((error, reward));

    private static IAnalyticsModule Analytics => GameEngine.Module<IAnalyticsModule>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_watched_video_brings_its_reward_from_the_services_also_after_the_connection_was_lost()
    {
        var start = game.Await(NetworkCom.SendRequest(WebServiceURL.StartChestFormat.Fill(1)));
        var hasReopened = false;
        NetworkCom.OnSocketOpened += () => hasReopened = true;
        game.Proxy.Cut();
        game.Run(seconds: 6);
        game.Proxy.Mend();
        // The cut must be over for the socket too before the video starts, or the test would not
        // show that rewards still arrive after a reconnection.
        game.RunUntil(() => hasReopened);

        Watch(EPlacement.CHEST_TIMER);

        game.WaitUntil(() => ends.Count > 0);
        // Sixteen seconds outlast the wait of 15, so a timeout raised in spite of the reward would
        // be a second entry and fail Assert.Single.
        game.Run(seconds: 16);
        var reward = Assert.IsType<ReduceChestTimerResponse>(Assert.Single(ends).Reward);
        Assert.Equal(start.Response!.chestStatusDto!.readyTimestamp - 3600, reward.gameChest!.readyTimestamp);
    }

    [Fact]
    public void A_chest_whose_time_runs_out_during_the_video_is_ready_all_the_same()
    {
        game.Await(NetworkCom.SendRequest(WebServiceURL.StartChestFormat.Fill(1)));
        // A day is far more than the 10800 seconds the chest takes, so none of its time is left
        // for the video to shorten.
        game.Pass(TimeSpan.FromDays(1));

        Watch(EPlacement.CHEST_TIMER);

        game.WaitUntil(() => ends.Count > 0);
        Assert.IsType<ReduceChestTimerResponse>(Assert.Single(ends).Reward);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_it_early_says_so_and_ends_the_wait_without_a_report(bool byKeyboard)
    {
        GameEngine.Module<IProcessingModule>().AddProcessing("AdsProcess");
        Analytics.ShowRewardedVideo(EPlacement.DOUBLE_COINS);
        game.Run(seconds: 2);
        // A placement is unavailable while its video plays; Watch relies on this to see the end.
        Assert.False(Analytics.IsRewardedVideoAvailable(EPlacement.DOUBLE_COINS));

        if (byKeyboard)
        {
            game.Do(new KeyPressed(Key.Escape));
        }
        else
        {
            game.Click("closeButton");
        }

        game.RunUntil(() => game.Shows("Screens/RewardedVideo/noReward"));
        game.RunUntil(() => ends.Count > 0);

        Assert.Equal([(true, null)], ends);
        Assert.DoesNotContain(Report, game.Proxy.Requests);
        Assert.True(Analytics.IsRewardedVideoAvailable(EPlacement.DOUBLE_COINS));
    }

    [Fact]
    public void A_refusal_ends_the_wait_at_once()
    {
        game.ExpectsErrors = true;

        Watch(EPlacement.DOUBLE_COINS);
        // A tenth of a second is far below the wait of 15 seconds, so the end can only come from
        // the refusal.
        game.Run(seconds: 0.1);

        Assert.Equal([(true, null)], ends);
    }

    [Fact]
    public void The_wait_passes_over_another_reward_and_ends_after_15_seconds_and_then_any_reward_is_raised()
    {
        var other = new GiveCampaignReplayRewardResponse();
        // The proxy accepts the report itself, so the services never see it and the only rewards
        // are those the test pushes.
        game.Proxy.Answer(Report, 204);
        Watch(EPlacement.DOUBLE_COINS);

        game.Push(other);
        // 14.5 seconds are just inside the wait, and the next second takes it to 15.5, past its
        // end. The first push is not raised because it does not fit the placement; the same object
        // pushed after the wait is.
        game.Run(seconds: 14.5);
        Assert.Empty(ends);
        game.Run(seconds: 1);
        game.Push(other);

        Assert.Equal([(true, null), (false, other)], ends);
    }

    [Fact]
    public void A_new_video_stops_the_wait_for_the_last_one()
    {
        var reward = new TapjoyDoubleCoinResponse();
        game.Proxy.Answer(Report, 204);
        Watch(EPlacement.CHEST_TIMER);

        Watch(EPlacement.DOUBLE_COINS);
        game.Run(seconds: 14);
        game.Push(reward);
        // 14 and 2 seconds outlast both waits, so a first wait that still ran would add (true,
        // null) to the list.
        game.Run(seconds: 2);

        Assert.Equal([(false, reward)], ends);
    }

    private void Watch(EPlacement placement)
    {
        Analytics.ShowRewardedVideo(placement);
        game.RunUntil(() => Analytics.IsRewardedVideoAvailable(placement));
    }
}
