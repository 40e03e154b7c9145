/*
 * Turns the items of a bundle or code into changes of the player and a record of them. The public
 * Give passes each item with its multiplied quantity to the private one, which changes the player
 * and adds currency, chests and cards to the shared ShopPurchaseDto. The inventory is read after
 * the last item, so it contains them all.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Shop;

/// <summary>Hands out what bundles and codes hold.</summary>
public sealed class ItemGrants(GameRules rules, ServerClock clock, ChestContents chests)
{
    /// <param name="times">How often the player gets each item.</param>
    public Answer<ShopPurchaseDto> Give(Player player, IReadOnlyList<ShopBundleItemDto> items, int times = 1)
    {
        var given = new ShopPurchaseDto();
        foreach (var item in items)
        {
            if (Give(player, item, item.quantity * times, given) is { } refusal)
            {
                return refusal;
            }
        }

        given.inventoryDto = player.Inventory(clock);
        return given;
    }

    /// <summary>
    /// Returns null when the item was given. Skins, heroes and passes leave no entry of their own
    /// in the record.
    /// </summary>
    private Refusal? Give(Player player, ShopBundleItemDto item, int quantity, ShopPurchaseDto given)
    {
        switch (item.Type)
        {
            case ShopItemType.SOFT_CURRENCY:
                player.Add(CurrencyType.SOFT, quantity);
                given.currencyDelta = [.. given.currencyDelta, new() { currencyType = nameof(CurrencyType.SOFT), currencyDelta = quantity }];
                return null;
            case ShopItemType.HARD_CURRENCY:
                player.Add(CurrencyType.HARD, quantity);
                given.currencyDelta = [.. given.currencyDelta, new() { currencyType = nameof(CurrencyType.HARD), currencyDelta = quantity }];
                return null;
            case ShopItemType.CHEST:
                given.chests.Add(chests.Give(player, EChestType.GAME, (ChestSubtype)item.itemId, player.Matches.Tier, quantity));
                return null;
            case ShopItemType.CARD:
                // An id of 0 asks for a card by rarity and the player's tier. It is chosen once,
                // so the whole quantity is copies of one card.
                var card = item.itemId != 0 ? item.itemId : chests.Card(Enum.Parse<CardRarity>(item.cardRarity!), player.Matches.Tier).id;
                player.AddCard(card, quantity);
                given.cardDelta = [.. given.cardDelta, new() { cardId = card, cardDelta = quantity }];
                return null;
            // These guarded cases must stand before the plain ones, since the switch takes the
            // first that fits.
            case ShopItemType.SKIN when player.Skins.Contains(item.itemId):
            case ShopItemType.HERO when player.Heroes.Contains(item.itemId):
                return Refusal.AlreadyDone;
            case ShopItemType.SKIN:
                player.Skins.Add(item.itemId);
                return null;
            case ShopItemType.HERO:
                NewPlayers.Own(player, rules.Catalogue.Hero(item.itemId)!);
                return null;
            // The remaining item types lengthen the pass, with the quantity as days.
            default:
                ExtendPass(player, quantity);
                return null;
        }
    }

    /// <summary>A second pass begins where the first one ends.</summary>
    private void ExtendPass(Player player, int days)
    {
        var running = player.Passes.Find(pass => pass.Kind == EPassType.VIP && pass.End > clock.Seconds);
        if (running is null)
        {
            player.Passes.RemoveAll(pass => pass.Kind == EPassType.VIP);
            // The new pass starts with no length, so the line below serves both cases: 30 days
            // added to a pass with 5 left end in 35 days, without a pass in 30.
            player.Passes.Add(running = new Pass { Kind = EPassType.VIP, Start = clock.Seconds, End = clock.Seconds });
        }

        // Multiplied as a long, because 25,000 days are 2,160,000,000 seconds, more than an int
        // holds.
        running.End += (long)days * ServerClock.SecondsPerDay;
    }
}
