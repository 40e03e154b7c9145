using Fennow.Protocol.Backend.Progression;

namespace Fennow.Server.Rewards;

public sealed class DailyRewardSettings
{
    /// <summary>The reward of each day, the first one first.</summary>
    public RewardDto[] days = [];

    /// <summary>How many times that the VIP reward is.</summary>
    public int vipFactor;

    /// <summary>Shards for the reward of each day, when it was missed.</summary>
    public int[] catchUpCosts = [];
}
