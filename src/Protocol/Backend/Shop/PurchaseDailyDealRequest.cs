/*
 * The body of PurchaseDailyDealsFull: the card to buy and how many.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class PurchaseDailyDealRequest
{
    public long cardId;
    public int quantity;
}
