/*
 * Keeps a list of card deals in each player's shop state and sells from it for soft currency.
 * Today and Buy both go through Current, which makes a new list when the stored day is not today
 * and otherwise returns the stored one. Buy changes the deals in that list, so what is left lasts
 * until the day changes.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Shop;

/// <summary>A few cards for gold, others for each player and each day.</summary>
public sealed class DailyDeals(GameRules rules, ServerClock clock, ChestContents cards)
{
    public GetUserDailyDealsResponse Today(Player player) => new()
    {
        dailyDeals = [.. Current(player)],
        dailyDealsExpiration = clock.Midnight,
        now = clock.Seconds,
    };

    public Answer<PurchaseDailyDealResponse> Buy(Player player, PurchaseDailyDealRequest wanted)
    {
        var deals = Current(player);
        if (deals.Find(deal => deal.cardId == wanted.cardId) is not { } deal || wanted.quantity < 1 || wanted.quantity > deal.remainingQuantity)
        {
            return Refusal.InvalidValue;
        }

        // The product is a long, so it cannot overflow. At 20 gold with 10 copies left, 3 copies
        // cost 60, and maxCardPrice then falls from 200 to 140.
        var price = wanted.quantity == deal.remainingQuantity ? deal.maxCardPrice : (long)deal.singleCardPrice * wanted.quantity;
        if (!player.TryPay(CurrencyType.SOFT, price))
        {
            return Refusal.NotEnoughCurrency;
        }

        player.AddCard(deal.cardId, wanted.quantity);
        deal.remainingQuantity -= wanted.quantity;
        deal.maxCardPrice = deal.singleCardPrice * deal.remainingQuantity;
        return new PurchaseDailyDealResponse { inventory = player.Inventory(clock), dailyDeals = [.. deals] };
    }

    private List<DailyDealDto> Current(Player player)
    {
        var state = player.Shop;
        if (state.DealsDay != clock.Today)
        {
            state.DealsDay = clock.Today;
            state.Deals = [];
            foreach (var deal in rules.Settings.shop.deals)
            {
                // Gets the ids of the cards already chosen for this day, so the deals have to be
                // made one after another.
                var card = cards.Card(Enum.Parse<CardRarity>(deal.rarity), player.Matches.Tier, state.Deals.Select(other => other.cardId));
                // With 10 copies at 20 and newCard at 100, a player without the card sees one copy
                // for 100, others ten for 20 each. A newCard of 0 keeps the usual terms for both.
                var (copies, price) = deal.newCard > 0 && player.Card(card.id) is null ? (1, deal.newCard) : (deal.copies, deal.price);
                state.Deals.Add(new DailyDealDto
                {
                    cardId = card.id,
                    singleCardPrice = price,
                    maxCardPrice = price * copies,
                    maxQuantity = copies,
                    remainingQuantity = copies,
                });
            }
        }

        return state.Deals;
    }
}
