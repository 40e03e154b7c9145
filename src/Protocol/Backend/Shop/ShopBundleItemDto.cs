namespace Fennow.Protocol.Backend.Shop;

public sealed class ShopBundleItemDto
{
    public string type = "";

    /// <summary>The backend number of the card, skin, hero or chest.</summary>
    public long itemId;
    public string? cardRarity;
    public int quantity;
    public int happyHourBonus;

    public ShopItemType Type => MemberNamed.Of<ShopItemType>(type);
}
