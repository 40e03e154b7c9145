/*
 * Answers PurchaseFullFormat with what changed, as currency and card deltas and chests; the
 * inventory is null if not given.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Shop;

public sealed class ShopPurchaseDto
{
    public CurrencyDeltaDto[] currencyDelta = [];
    public CardDeltaDto[] cardDelta = [];
    public InventoryDto? inventoryDto;
    public List<ChestItemsDto> chests = [];
}
