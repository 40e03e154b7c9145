using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>One reward of the calendar, and what the player can do about it.</summary>
/// <param name="DaysAhead">From today to its day.</param>
public sealed record DailyRewardVisualData(RewardDto Reward, DailyRewardLook Look, EDailyRewardState State, int DaysAhead, int CatchUpCost)
{
    public static DailyRewardVisualData Free(IDailyRewardModule calendar, int day)
    {
        var cost = calendar.GetCatchUpCost(day);
        var state = calendar.IsCollected(day) ? EDailyRewardState.Claimed
            : day > calendar.Today ? EDailyRewardState.Future
            : cost > 0 ? EDailyRewardState.CatchUp
            : EDailyRewardState.Claim;
        return Of(calendar, day, calendar.GetReward(day), state, cost);
    }

    public static DailyRewardVisualData Vip(IDailyRewardModule calendar, int day)
    {
        var state = calendar.IsVipCollected(day) ? EDailyRewardState.Claimed
            : day <= calendar.Today && calendar.IsVipAvailable(day) ? EDailyRewardState.Claim
            : !calendar.IsVipAvailable(calendar.Today) ? EDailyRewardState.Offer
            : day > calendar.Today ? EDailyRewardState.Future
            : EDailyRewardState.Unavailable;
        return Of(calendar, day, calendar.GetVipReward(day), state, cost: 0);
    }

    private static DailyRewardVisualData Of(IDailyRewardModule calendar, int day, RewardDto reward, EDailyRewardState state, int cost) =>
        new(reward, calendar.Config.Looks[reward.DailyRewardType], state, day - calendar.Today, cost);
}

/// <summary>Which button stands below a daily reward.</summary>
public enum EDailyRewardState
{
    Claim,
    Claimed,

    /// <summary>Missed, and to be had for shards.</summary>
    CatchUp,
    Future,

    /// <summary>It takes the pass, which the player lacks.</summary>
    Offer,

    /// <summary>Its day was over before the player had the pass.</summary>
    Unavailable,
}
