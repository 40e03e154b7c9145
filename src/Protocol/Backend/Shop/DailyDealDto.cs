/*
 * Describes one card on sale: the price of a single copy, the price of the rest and the copies
 * left.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class DailyDealDto
{
    public long cardId;
    public int singleCardPrice;

    /// <summary>For all remaining copies together.</summary>
    public int maxCardPrice;
    public int maxQuantity;
    public float incrementInPercentage;
    public int remainingQuantity;
}
