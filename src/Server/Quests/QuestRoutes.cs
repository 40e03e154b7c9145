/*
 * Lets players see the quests on offer, look at their own and claim rewards. The tracker decides
 * which quests are active and when one may be closed; the code here hands out the reward and
 * builds the answer. Both player routes are changes, since looking renews quests and claiming
 * removes one.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Quests;

/// <summary>The part of the progression service that is about quests.</summary>
internal sealed class QuestRoutes(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly ServerClock clock = services.Clock;
    private readonly QuestTracker quests = services.Quests;
    private readonly ChestContents chests = services.ChestContents;

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.GetAllQuest, _ => new GetQuestResponse { quests = rules.Settings.quest.kinds });

        // Looking at the quests is what makes new ones.
        router.Change(WebServiceURL.GetActiveQuest, request => Active(request.Player));
        router.Change(WebServiceURL.ClaimQuestFormat, request => Claim(request.Player, request.Number(0) ?? 0));
    }

    private GetActiveQuestResponse Active(Player player)
    {
        quests.Refresh(player);
        var answer = new GetActiveQuestResponse
        {
            activesQuests = [.. quests.Active(player)],
            now = clock.Seconds,
            lastQuestGeneratedAt = player.Quests.LastGeneratedAt,
        };
        player.Quests.Active.ForEach(quest => quest.IsNew = false);
        return answer;
    }

    public Answer<ClaimDailyQuestResponse> Claim(Player player, long quest)
    {
        // Removes the quest before anything is given, so a repeated claim finds none and is
        // refused.
        var closed = quests.Close(player, quest);
        if (closed.Refusal is not null)
        {
            return closed.Refusal;
        }

        var reward = closed.Record!;
        ChestItemsDto? items = null;
        switch (reward.Type)
        {
            case ERewardType.SOFT_CURRENCY: player.Add(CurrencyType.SOFT, reward.quantity); break;
            case ERewardType.HARD_CURRENCY: player.Add(CurrencyType.HARD, reward.quantity); break;
            default:
                // The reward's chestType must name a ChestSubtype, or Enum.Parse throws.
                items = chests.Give(player, EChestType.DAILY, Enum.Parse<ChestSubtype>(reward.chestType!), player.Matches.Tier);
                break;
        }

        // Taken after the reward was given, so the inventory already contains it; chestItems stays
        // null for currency.
        return new ClaimDailyQuestResponse { reward = reward, inventory = player.Inventory(clock), chestItems = items };
    }
}
