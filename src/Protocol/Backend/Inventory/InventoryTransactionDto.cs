using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Inventory;

/// <summary>An inventory after a change, and what the change brought.</summary>
public sealed class InventoryTransactionDto
{
    public InventoryDto? inventoryDto;
    public ChestItemsDto[] chests = [];
    public CardDeltaDto[] cardDelta = [];
}
