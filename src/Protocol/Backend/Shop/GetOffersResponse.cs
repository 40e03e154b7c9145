/*
 * Wraps offers, each of which has its own start and end time.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class GetOffersResponse
{
    public OfferDto[] activeOffers = [];
}
