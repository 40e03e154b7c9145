using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Rewards;

/// <summary>Keeps gold worth having: it grows with the tier, as prices do.</summary>
public sealed class RewardValues(GameRules rules)
{
    private readonly RewardSettings settings = rules.Settings.rewards;

    /// <param name="gold">What the first tier brings.</param>
    public int Gold(Player player, int gold) =>
        (int)Math.Round(gold * (100 + (settings.goldPercentPerTier * (player.Matches.Tier - 1))) / 100.0, MidpointRounding.AwayFromZero);

    public RewardDto Of(Player player, RewardDto reward) => reward.DailyRewardType == EDailyRewardType.SOFT_CURRENCY
        ? new RewardDto { dailyRewardType = reward.dailyRewardType, quantity = Gold(player, reward.quantity) }
        : reward;
}
