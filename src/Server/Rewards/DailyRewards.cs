/*
 * Shows a player's week of daily rewards and pays out what is claimed from it. Status, Claim and
 * ClaimVip each begin with Current, which renews or shifts a week that is over; day numbers mean
 * nothing before that. A claim is then checked, noted in the player's state and paid by Give.
 * Normal and VIP rewards are collected in separate lists, so one day can be claimed once in each.
 */
using System.Globalization;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Rewards;

/// <summary>A reward for each day of a week. Whoever stays away when it ends finds it again where they left it.</summary>
public sealed class DailyRewards(GameRules rules, ServerClock clock, ChestContents contents)
{
    private readonly DailyRewardSettings settings = rules.Settings.dailyRewards;
    private readonly RewardValues values = new(rules);

    public GetDailyRewardsResponse Status(Player player)
    {
        // After Current, today's number lies within the week, which keeps the day lookups here and
        // in the claims inside the settings' arrays.
        var state = Current(player);
        return new GetDailyRewardsResponse
        {
            freeRewardDay = Today(state),
            collectedNormalRewards = state.Collected,
            collectedVipRewards = state.CollectedVip,
            vipRewardsAvailable = [.. VipDays(player, state)],
            vipPass = VipPass(player)?.Answer(clock),
            remainingTime = clock.Midnight - clock.Seconds,
            dailyRewards = settings.days.Index().ToDictionary(
                day => (day.Index + 1).ToString(CultureInfo.InvariantCulture),
                day => new DailyRewardDto { normalReward = values.Of(player, day.Item), vipReward = values.Of(player, Vip(day.Item)), catchUpCost = settings.catchUpCosts[day.Index] }),
        };
    }

    public Answer<PostDailyRewardsClaimResponse> Claim(Player player, long? day)
    {
        var state = Current(player);
        // Days ahead are refused, earlier ones are not: they can still be caught up on.
        if (day is not { } number || number < 1 || number > Today(state))
        {
            return Refusal.InvalidValue;
        }

        if (state.Collected.Contains((int)number))
        {
            return Refusal.AlreadyDone;
        }

        // Days that were missed have their price, but not for whoever has the pass.
        var isFree = number == Today(state) || VipDays(player, state).Contains((int)number);
        // Payment is the last check, so no refusal costs anything. A free day never reaches
        // TryPay.
        if (!isFree && !player.TryPay(CurrencyType.HARD, settings.catchUpCosts[number - 1]))
        {
            return Refusal.NotEnoughCurrency;
        }

        state.Collected.Add((int)number);
        return Give(player, settings.days[number - 1]);
    }

    public Answer<PostDailyRewardsClaimResponse> ClaimVip(Player player, long? day)
    {
        var state = Current(player);
        // Without a running pass VipDays is empty, so every day is refused here, as is a missing
        // or future number. Missed VIP days cost nothing.
        if (day is not { } number || !VipDays(player, state).Any(open => open == number))
        {
            return Refusal.NotOwned;
        }

        if (state.CollectedVip.Contains((int)number))
        {
            return Refusal.AlreadyDone;
        }

        state.CollectedVip.Add((int)number);
        return Give(player, Vip(settings.days[number - 1]));
    }

    /// <summary>
    /// The player's week. One that is over goes on today, behind the last reward that was taken: who plays at weekends sees all
    /// seven. After the seventh, or without any, a new one begins.
    /// </summary>
    private DailyRewardState Current(Player player)
    {
        var state = player.DailyRewards;
        if (clock.Today >= state.StartDay + settings.days.Length)
        {
            // Missed days may be claimed late, so the list need not be in order and the highest
            // day counts, not the latest entry. An empty list gives 0. VIP claims have no say in
            // this.
            var last = state.Collected.DefaultIfEmpty().Max();
            if (last == 0 || last >= settings.days.Length)
            {
                return player.DailyRewards = new DailyRewardState { StartDay = clock.Today };
            }

            // Makes today the day after the last one taken. With day 3 as the highest and today
            // 110, the start becomes 107, and Today gives 110 - 107 + 1 = 4. Both lists stay, so
            // gaps before day 3 remain open at their price.
            state.StartDay = clock.Today - last;
        }

        return state;
    }

    // A clock that was set back stands before the week's start.
    private long Today(DailyRewardState state) => Math.Max(1, clock.Today - state.StartDay + 1);

    /// <summary>
    /// A pass no longer counts from the very second of its end.
    /// </summary>
    private Pass? VipPass(Player player) => player.Passes.Find(pass => pass.Kind == EPassType.VIP && clock.Seconds < pass.End);

    private IEnumerable<int> VipDays(Player player, DailyRewardState state) =>
        VipPass(player) is null ? [] : Enumerable.Range(1, (int)Today(state));

    /// <summary>
    /// Builds a new reward, because the given one belongs to the shared settings. The factor comes
    /// before the tier's rounding in RewardValues: 15 gold, doubled, at 110 percent is 33, while
    /// rounding first would give 17 * 2 = 34.
    /// </summary>
    private RewardDto Vip(RewardDto normal) => new()
    {
        dailyRewardType = normal.dailyRewardType,
        cardId = normal.cardId,
        quantity = normal.quantity * settings.vipFactor,
    };

    private PostDailyRewardsClaimResponse Give(Player player, RewardDto reward)
    {
        // Only soft currency grows with the tier. This must precede the switch, as the local
        // functions below read the replaced reward.
        reward = values.Of(player, reward);
        var answer = new PostDailyRewardsClaimResponse();
        switch (reward.DailyRewardType)
        {
            case EDailyRewardType.SOFT_CURRENCY: Currency(CurrencyType.SOFT); break;
            case EDailyRewardType.HARD_CURRENCY: Currency(CurrencyType.HARD); break;
            case EDailyRewardType.ABILITY_ORB: player.Orbs += answer.abilityOrbsDelta = reward.quantity; break;
            case EDailyRewardType.COMMON_CHEST: Chest(ChestSubtype.COMMON_DAILY_REWARD); break;
            case EDailyRewardType.RARE_CHEST: Chest(ChestSubtype.RARE_DAILY_REWARD); break;
            case EDailyRewardType.DUZEVA_CHEST: Chest(ChestSubtype.DUZEVA_DAILY_REWARD); break;
            case EDailyRewardType.COMMON_CARD: Card(CardRarity.COMMON); break;
            case EDailyRewardType.RARE_CARD: Card(CardRarity.RARE); break;
            case EDailyRewardType.EPIC_CARD: Card(CardRarity.EPIC); break;
            case EDailyRewardType.LEGENDARY_CARD: Card(CardRarity.LEGENDARY); break;
            case EDailyRewardType.CARD: Copies(reward.cardId); break;
        }

        // Taken after the switch, so that the inventory already holds the reward.
        answer.inventoryDto = player.Inventory(clock);
        return answer;

        void Currency(CurrencyType currency)
        {
            player.Add(currency, reward.quantity);
            answer.currencyDelta.Add(new CurrencyDeltaDto { currencyType = currency.ToString(), currencyDelta = reward.quantity });
        }

        // Draws one card of the rarity for the player's tier; the whole quantity is copies of it.
        void Card(CardRarity rarity) => Copies(contents.Card(rarity, player.Matches.Tier).id);

        void Copies(long card)
        {
            player.AddCard(card, reward.quantity);
            answer.cardDelta.Add(new CardDeltaDto { cardId = card, cardDelta = reward.quantity });
        }

        void Chest(ChestSubtype kind) =>
            answer.chestItems = contents.Give(player, EChestType.DAILY_REWARD, kind, player.Matches.Tier, reward.quantity);
    }
}
