/*
 * Answers PurchaseDailyDealsFull with the deals and the inventory, null if not given.
 */
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Shop;

public sealed class PurchaseDailyDealResponse
{
    public InventoryDto? inventory;
    public DailyDealDto[] dailyDeals = [];
}
