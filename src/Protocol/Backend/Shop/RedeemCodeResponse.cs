/*
 * Answers PromoCodeValidation with the redeemed items; chest type and transaction are null if
 * absent.
 */
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Shop;

public sealed class RedeemCodeResponse
{
    public string? chestType;
    public RedemptionCodeItemDto[] redemptionCodeItems = [];
    public InventoryTransactionDto? inventoryTransaction;
}
