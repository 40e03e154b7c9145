namespace Fennow.Protocol.Backend.Shop;

/// <summary>The name stands in the shop's route.</summary>
public enum ShopBundleType
{
    NONE = 0,
    SOFT_CURRENCY = 1,
    HARD_CURRENCY = 2,
    CHEST = 3,
    SKIN = 4,
    STARTER_PACK = 5,
    HERO = 6,
    OFFER = 7,
    PASS = 8,
}
