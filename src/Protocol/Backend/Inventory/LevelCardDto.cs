/*
 * Pairs an inventory change with an account change; either may be null.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class LevelCardDto
{
    public InventoryTransactionDto? inventoryTransactionDto;
    public AccountDeltaDto? accountDeltaDto;
}
