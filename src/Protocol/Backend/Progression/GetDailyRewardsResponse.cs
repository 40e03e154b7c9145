using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Progression;

/// <summary>The week of daily rewards and how far the player is in it. Days count from 1.</summary>
public sealed class GetDailyRewardsResponse
{
    public long freeRewardDay;
    public List<int> collectedNormalRewards = [];
    public List<int> collectedVipRewards = [];
    public List<int> vipRewardsAvailable = [];
    public PassDto? vipPass;

    /// <summary>The seconds from this answer to the next day.</summary>
    public long remainingTime;

    /// <summary>By the day's number.</summary>
    public Dictionary<string, DailyRewardDto> dailyRewards = [];

    public override string ToString() =>
        $"freeRewardDay {freeRewardDay}\ncollectedNormalRewards: {string.Join(", ", collectedNormalRewards)}"
        + $"\ncollectedVipRewards: {string.Join(", ", collectedVipRewards)}"
        + $"\nvipRewardsAvailable {string.Join(", ", vipRewardsAvailable)}\n{vipPass}\n{DebugText.List(dailyRewards.Values)}";
}
