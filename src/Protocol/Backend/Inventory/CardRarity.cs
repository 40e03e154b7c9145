/*
 * Ranks rarities upward from 0; CatalogueCard carries them by name, so renaming breaks that text.
 */
namespace Fennow.Protocol.Backend.Inventory;

public enum CardRarity
{
    COMMON = 0,
    RARE = 1,
    EPIC = 2,
    LEGENDARY = 3,
}
