/*
 * Answers a claimed quest with its reward, the inventory and chest contents; each may be null.
 */
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Progression;

public sealed class ClaimDailyQuestResponse
{
    public QuestRewardDto? reward;
    public InventoryDto? inventory;
    public ChestItemsDto? chestItems;
}
