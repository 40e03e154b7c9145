using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Players;

namespace Fennow.Server.Shop;

/// <summary>Bundles that are on sale for a while, and the event that runs for a week. What a player cannot buy again is not offered.</summary>
public sealed class Offers(OfferSettings[] offers, Schedule? week, ServerClock clock)
{
    public GetOffersResponse Running(Player player) => new()
    {
        activeOffers = [.. offers.Select(offer => Describe(offer, player)).OfType<OfferDto>()],
    };

    public GetOffersResponse MarkSeen(Player player, long? id)
    {
        if (Array.Find(offers, offer => offer.id == id) is { } seen && seen.schedule.RunAt(clock) is { } run)
        {
            player.Shop.OffersSeen.RemoveAll(earlier => earlier.Id == seen.id);
            player.Shop.OffersSeen.Add(new SeenOffer { Id = seen.id, Start = run.Start });
        }

        return Running(player);
    }

    /// <summary>A bundle of an offer or of the week is on sale only while that runs; any other always is.</summary>
    public bool IsOnSale(ShopBundleDto bundle) => bundle switch
    {
        { id: WeekLongDto.BundleId } => week?.RunAt(clock) is not null,
        { Type: ShopBundleType.OFFER } => Array.Exists(offers, offer => offer.shopBundleId == bundle.id && offer.schedule.RunAt(clock) is not null),
        _ => true,
    };

    public WeekLongDto Week(Player player) => week?.RunAt(clock) is { } run && !player.Shop.BundlesBought.Contains(WeekLongDto.BundleId)
        ? new WeekLongDto { nowTimestamp = clock.Milliseconds, endTimestamp = run.End }
        : new WeekLongDto();

    private OfferDto? Describe(OfferSettings offer, Player player) =>
        offer.schedule.RunAt(clock) is not { } run || player.Shop.BundlesBought.Contains(offer.shopBundleId) ? null : new OfferDto
        {
            id = offer.id,
            displayType = offer.displayType,
            campaignCode = offer.campaignCode,
            shopBundleId = offer.shopBundleId,
            startTimestamp = run.Start,
            endTimestamp = run.End,
            nowTimestamp = clock.Milliseconds,
            viewed = player.Shop.OffersSeen.Exists(seen => seen.Id == offer.id && seen.Start == run.Start),
            value = offer.value,
        };
}
