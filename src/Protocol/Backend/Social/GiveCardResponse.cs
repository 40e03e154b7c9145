namespace Fennow.Protocol.Backend.Social;

/// <summary>What giving a card did for the giver; the later fields say what he has now.</summary>
public sealed class GiveCardResponse
{
    public long cardId;
    public int quantity;
    public int xp;
    public int softCurrency;
    public int inventoryQuantity;
    public int inventorySoftCurrency;
    public int progressionLevel;
    public int progressionXp;
}
