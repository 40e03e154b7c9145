namespace Fennow.Protocol.Backend.Social;

/// <summary>A member has asked for a card, or received one that he had asked for.</summary>
public sealed class CardRequestEventDto
{
    public long userId;
    public string name = "";
    public long cardId;
    public int quantityReceived;
    public int maxCards;

    /// <summary>When the card was asked for; it names the request.</summary>
    public long timestamp;

    /// <summary>Copies that the asker owns.</summary>
    public int inventoryQuantity;
}
