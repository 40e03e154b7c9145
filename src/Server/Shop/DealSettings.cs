namespace Fennow.Server.Shop;

/// <summary>One of the cards on sale each day.</summary>
public sealed class DealSettings
{
    public string rarity = "";
    public int copies;

    /// <summary>Gold for one copy.</summary>
    public int price;

    /// <summary>Gold for a card that the player does not have yet, of which there is one copy; 0 for the usual price.</summary>
    public int newCard;
}
