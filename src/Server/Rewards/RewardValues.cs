using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Rewards;

/// <summary>Keeps rewards worth having: gold grows with the tier, as prices do, and orbs become gold once there is nothing left to learn.</summary>
public sealed class RewardValues(GameRules rules)
{
    private readonly RewardSettings settings = rules.Settings.rewards;

    /// <param name="gold">What the first tier brings.</param>
    public int Gold(Player player, int gold) =>
        (int)Math.Round(gold * (100 + (settings.goldPercentPerTier * (player.Matches.Tier - 1))) / 100.0, MidpointRounding.AwayFromZero);

    public (int Orbs, int Gold) Orbs(Player player, int orbs) => HasAbilityToLearn(player) ? (orbs, 0) : (0, orbs * settings.goldForOrb);

    /// <summary>Pays for the orbs that the player still holds when there is nothing left to learn.</summary>
    /// <returns>The gold that they brought.</returns>
    public int ExchangeOrbs(Player player)
    {
        var (orbs, gold) = Orbs(player, player.Orbs);
        player.Orbs = orbs;
        player.Add(CurrencyType.SOFT, gold);
        return gold;
    }

    public QuestRewardDto Of(Player player, QuestRewardDto reward) => reward.Type == ERewardType.SOFT_CURRENCY
        ? new QuestRewardDto { type = reward.type, quantity = Gold(player, reward.quantity) }
        : reward;

    public RewardDto Of(Player player, RewardDto reward) => reward.DailyRewardType switch
    {
        EDailyRewardType.SOFT_CURRENCY => OfGold(Gold(player, reward.quantity)),
        EDailyRewardType.ABILITY_ORB when Orbs(player, reward.quantity) is { Gold: > 0 } worth => OfGold(worth.Gold),
        _ => reward,
    };

    private static RewardDto OfGold(int quantity) => new() { dailyRewardType = nameof(EDailyRewardType.SOFT_CURRENCY), quantity = quantity };

    /// <summary>Heroes that the player has yet to win count too.</summary>
    private bool HasAbilityToLearn(Player player) => rules.Catalogue.Content.abilities.Any(ability =>
        ability.enabled && player.Abilities.Find(hero => hero.heroId == ability.heroId)?.learnedSkills.Contains(ability.order) != true);
}
