namespace Fennow.Protocol.Backend.Progression;

public sealed class DailyRewardDto
{
    public RewardDto? normalReward;
    public RewardDto? vipReward;

    /// <summary>Shards for a day that was missed.</summary>
    public int catchUpCost;

    public override string ToString() => $"[normalReward {normalReward}] [vipReward {vipReward}] catchUpCost {catchUpCost}";
}
