using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Shop;

/// <summary>The shelves of the shop.</summary>
public enum EShopSection
{
    DefaultSection = 0,
    DailyDealSection = 1,
    ChestSection = 2,

    /// <summary>Shards are not for sale, so this leads to the daily deals, which take none.</summary>
    DeduzoziRection = 3,
    CoinSection = 4,
    SkinSection = 5,
}

/// <summary>Where the shop opens.</summary>
public sealed record ShopScreenViewInfo(EShopSection JumpToSection) : IScreenViewInfo;
