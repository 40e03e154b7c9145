using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Pushes;
using Fennow.Server.Settings;

namespace Fennow.Server.Ads;

/// <summary>
/// Gives what was promised for watching a video, once. Clients add the pushed numbers to what they hold, each in its
/// own way, so the numbers are not always what was credited.
/// </summary>
internal sealed class VideoRewards(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly ServerClock clock = services.Clock;
    private readonly ChestSlots slots = services.ChestSlots;
    private readonly PushSockets pushes = services.Pushes;

    public void Map(ServiceRouter router) =>
        router.Change(WebServiceURL.AdsCompleted, Complete);

    private Answer<object> Complete(Request request, CompletedVideo video)
    {
        object? reward = video.placement switch
        {
            CompletedVideo.ChestTimer => ShortenTimer(request.Player),
            CompletedVideo.DoubleCoins => DoubleGold(request.Player),
            CompletedVideo.CampaignReward => RewardReplay(request.Player),
            _ => null,
        };
        if (reward is null)
        {
            return Refusal.NotOwned;
        }

        pushes.Send(request.State, request.Player.Id, reward);
        return default;
    }

    private ReduceChestTimerResponse? ShortenTimer(Player player)
    {
        // One whose time has run out during the video is what the player wanted.
        var waiting = player.Chests.Slots.FindAll(static slot => !slot.tapjoyReductionApplied);
        if ((waiting.Find(slots.IsCounting) ?? waiting.Find(slots.IsReady)) is not { } slot)
        {
            return null;
        }

        slot.readyTimestamp = Math.Max(clock.Seconds, slot.readyTimestamp - rules.Settings.ads.chestMinutes * 60);
        slot.tapjoyReductionApplied = true;
        return new ReduceChestTimerResponse { userId = player.Id, gameChest = slot };
    }

    private static TapjoyDoubleCoinResponse? DoubleGold(Player player)
    {
        var gold = player.Matches.GoldForVideo;
        if (gold == 0)
        {
            return null;
        }

        player.Matches.GoldForVideo = 0;
        player.Add(CurrencyType.SOFT, gold);

        // The client adds half of what it is told.
        return new TapjoyDoubleCoinResponse { coins = 2 * gold };
    }

    private GiveCampaignReplayRewardResponse? RewardReplay(Player player)
    {
        if (!player.Matches.HasReplayVideo)
        {
            return null;
        }

        player.Matches.HasReplayVideo = false;
        player.Add(CurrencyType.SOFT, rules.Settings.ads.replayGold);
        return new GiveCampaignReplayRewardResponse { newSoftCurrency = rules.Settings.ads.replayGold };
    }
}
