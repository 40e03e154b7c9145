namespace Fennow.Server.Shop;

/// <summary>One of the cards on sale each day.</summary>
public sealed class DealSettings
{
    public string rarity = "";
    public int copies;

    /// <summary>Gold for one copy.</summary>
    public int price;
}
