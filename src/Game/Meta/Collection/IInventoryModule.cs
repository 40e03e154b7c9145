using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Game.Meta.Collection;

/// <summary>What the player owns.</summary>
public interface IInventoryModule
{
    /// <summary>Replaces all of it by what the services answered.</summary>
    void UpdateInventory(InventoryDto inventoryDto);
}
