using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Shop;

// Not built yet: the shop's screen. The top bar already leads to it where the game has it.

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

/// <summary>The shop, for other screens while it is open.</summary>
public interface IShopScreenView
{
    void JumpToSection(EShopSection section);
}
