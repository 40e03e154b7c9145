/*
 * Hands requests about daily rewards to a single DailyRewards, built from the rules, the clock and
 * the chest contents. One route reads the week, the other two claim a normal or a VIP reward for
 * the day numbered in the request.
 */
using Fennow.Protocol.Backend;
using Fennow.Server.Hosting;

namespace Fennow.Server.Rewards;

/// <summary>The part of the inventory service that is about daily rewards.</summary>
internal sealed class DailyRewardRoutes(Services services) : IRoutes
{
    private readonly DailyRewards rewards = new(services.Rules, services.Clock, services.ChestContents);

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.GetDailyRewards, request => rewards.Status(request.Player));
        router.Change(WebServiceURL.PostDailyRewardsClaimFormat, request =>
            rewards.Claim(request.Player, request.Number(0)));
        router.Change(WebServiceURL.PostDailyRewardsClaimVipFormat, request =>
            rewards.ClaimVip(request.Player, request.Number(0)));
    }
}
