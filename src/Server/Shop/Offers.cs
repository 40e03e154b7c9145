using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Shop;

/// <summary>Bundles that are on sale for a while, and the event that runs for a week.</summary>
public sealed class Offers(GameRules rules, ServerClock clock)
{
    public GetOffersResponse Running(Player player) => new()
    {
        activeOffers = [.. rules.Settings.shop.offers.Where(IsRunning).Select(offer => new OfferDto
        {
            id = offer.id,
            displayType = offer.displayType,
            campaignCode = offer.campaignCode,
            shopBundleId = offer.shopBundleId,
            startTimestamp = offer.startTimestamp,
            endTimestamp = offer.endTimestamp,
            nowTimestamp = clock.Milliseconds,
            viewed = player.Shop.OffersSeen.Contains(offer.id),
            value = offer.value,
        })],
    };

    public GetOffersResponse MarkSeen(Player player, long? id)
    {
        if (Array.Exists(rules.Settings.shop.offers, offer => offer.id == id) && !player.Shop.OffersSeen.Contains(id!.Value))
        {
            player.Shop.OffersSeen.Add(id.Value);
        }

        return Running(player);
    }

    public bool Sells(ShopBundleDto bundle) =>
        Array.Exists(rules.Settings.shop.offers, offer => offer.shopBundleId == bundle.id && IsRunning(offer));

    public WeekLongDto Week() =>
        rules.Settings.shop.weekLongEvent is { } week && clock.Milliseconds >= week.start && clock.Milliseconds < week.end
            ? new WeekLongDto { nowTimestamp = clock.Milliseconds, endTimestamp = week.end }
            : new WeekLongDto();

    private bool IsRunning(OfferDto offer) => clock.Milliseconds >= offer.startTimestamp && clock.Milliseconds < offer.endTimestamp;
}
