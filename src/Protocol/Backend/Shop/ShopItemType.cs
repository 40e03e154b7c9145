/*
 * Kinds of item in a bundle; the numbers differ from ShopBundleType, where SKIN is 4.
 */
namespace Fennow.Protocol.Backend.Shop;

public enum ShopItemType
{
    SOFT_CURRENCY = 0,
    HARD_CURRENCY = 1,
    CHEST = 2,
    SKIN = 3,
    CARD = 4,
    HERO = 5,
    PASS = 6,
}
