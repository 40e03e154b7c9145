/*
 * Carries one bundle of the shop: its prices, its number in each store, its items and its marks.
 */
namespace Fennow.Protocol.Backend.Shop;

/// <summary>Something on sale.</summary>
public sealed class ShopBundleDto
{
    public long id;
    public string code = "";
    public int softCurrencyCost;
    public int hardCurrencyCost;
    public string type = "";
    public string? appleId;
    public string? androidId;
    public ShopBundleItemDto[] items = [];
    public bool consumable;
    public bool popular;
    public bool bestOffer;
    public bool promo;
    public string? happyHourType;
    public int rebatePercentage;

    /// <summary>
    /// Worked out from the text at each read, so it follows a later change of it.
    /// </summary>
    public ShopBundleType Type => MemberNamed.Of<ShopBundleType>(type);
}
