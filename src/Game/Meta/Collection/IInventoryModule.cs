using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection;

/// <summary>
/// What the player owns, as the services last said. Screens follow <see cref="InventoryModule.update"/>; whoever changes
/// single values calls <see cref="ForceUpdate"/> after the last one.
/// </summary>
public interface IInventoryModule : IBaseModule
{
    InventoryModuleConfig Config { get; }

    /// <summary>Gold: the one value whose setter announces the change.</summary>
    int SoftCurrency { get; set; }

    /// <summary>Shards.</summary>
    int HardCurrency { get; set; }

    int MoonGems { get; set; }

    int SunGems { get; set; }

    /// <summary>The change by the last <see cref="UpdateInventory"/>, until whoever shows it sets it back to 0.</summary>
    int MoonGemsWon { get; set; }

    /// <inheritdoc cref="MoonGemsWon"/>
    int SunGemsWon { get; set; }

    IReadOnlyList<UserCardDto> CardOwned { get; }

    /// <summary>Invalid when the player has none.</summary>
    HeroId FirstHeroOwned { get; }

    UserCardDto? GetCard(long id);

    /// <summary>Replaces all of it by what the services answered, if they did, and announces it either way.</summary>
    void UpdateInventory(InventoryDto? inventoryDto);

    /// <summary>Adds copies to a card that the player owns, or takes some away.</summary>
    void UpdateCardQuantity(long id, int qte);

    /// <summary>Sets the copies of a card that the player owns.</summary>
    void ForceCardQuantity(long id, int qte);

    /// <summary>Adds a card at level 1; one that the player owns stays as it is.</summary>
    void AddCardOwned(long id, int count);

    bool IsHeroOwned(HeroId heroId);

    bool IsSkinOwned(long skinId);

    /// <summary>What has a price in gold is paid in gold, anything else in shards.</summary>
    bool IsItemAffordable(int costSoftCurrency, int costHardCurrency);

    void ForceUpdate();

    FrameTask GetInventory();
}
