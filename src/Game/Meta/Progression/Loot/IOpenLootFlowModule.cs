using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Progression.Loot;

/// <summary>
/// Shows what the player has received, one chest after another. Each form gives a flow that does nothing before it is
/// executed. The screens to hide go while a chest is open; the screen to load comes back after the last one, if it is loaded.
/// </summary>
public interface IOpenLootFlowModule
{
    /// <summary>Takes over the answer's inventory and orbs. When it holds no chest, new shards come out of a free one, or else new gold.</summary>
    IOpenLootFlow OpenLoot(ShopPurchaseDto shopBundleDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide);

    /// <summary>
    /// For contents that the caller has credited. Only the orbs of a daily reward are added here, since the inventory
    /// that comes with it holds none.
    /// </summary>
    IOpenLootFlow OpenLoot(IEnumerable<ChestItemsDto> chestItemDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide);

    /// <inheritdoc cref="OpenLoot(IEnumerable{ChestItemsDto}, EScreen, EScreen[])"/>
    IOpenLootFlow OpenLoot(ChestItemsDto chestItemDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide);

    /// <summary>Takes over the answer's inventory and orbs. A reward that is no chest shows nothing.</summary>
    IOpenLootFlow OpenLoot(ClaimDailyQuestResponse dailyQuestResponse, EScreen screenToLoadOnComplete, EScreen[] screensToHide);

    /// <inheritdoc cref="OpenLoot(ShopPurchaseDto, EScreen, EScreen[])"/>
    IOpenLootFlow OpenLoot(InventoryTransactionDto inventoryTransactionDto, EScreen screenToLoadOnComplete, EScreen[] screensToHide);
}
