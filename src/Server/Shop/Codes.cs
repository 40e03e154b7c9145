/*
 * Redeems a code in a fixed order: count the try, find the code, see whether the player has used
 * it, note it as used, then let ItemGrants hand out the items. The answer repeats the code's items
 * and shows the gains as chests, with LooseItems wrapping currency and cards that came without
 * one. The counts of tries live in this object alone, while used codes are kept with the player.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Shop;

/// <summary>Gives what a code holds, once to each player, and slows down whoever guesses.</summary>
public sealed class Codes(GameRules rules, ServerClock clock, ItemGrants gifts)
{
    /// <summary>By player, for the running minute. Changes follow one another, so nobody else writes here.</summary>
    private readonly Dictionary<int, int> tries = [];
    /// <summary>
    /// The minute that the counts in tries belong to, as whole minutes of the clock.
    /// </summary>
    private long minute;

    public Answer<RedeemCodeResponse> Redeem(Player player, string text)
    {
        // Counted before the code is looked up, so right and wrong codes alike use up tries.
        if (!MayTry(player.Id))
        {
            return Refusal.NotReady;
        }

        var code = Array.Find(rules.Settings.shop.codes, code => code.code.Equals(text.Trim(), StringComparison.OrdinalIgnoreCase));
        // A code without an end compares as false here and stays valid; one that ends at this very
        // millisecond still counts.
        if (code is null || code.end < clock.Milliseconds)
        {
            return Refusal.InvalidValue;
        }

        // The spelling from the settings is stored, not what was typed, so other capitals or
        // spaces do not redeem a code again.
        if (player.Shop.CodesUsed.Contains(code.code))
        {
            return Refusal.AlreadyDone;
        }

        player.Shop.CodesUsed.Add(code.code);
        var given = gifts.Give(player, code.items);
        return given.Record is not { } gift ? given.Refusal! : new RedeemCodeResponse
        {
            chestType = gift.chests.FirstOrDefault()?.chestSubtype,
            redemptionCodeItems = [.. code.items.Select(item => new RedemptionCodeItemDto { itemType = item.type, itemId = (int)item.itemId })],
            inventoryTransaction = new InventoryTransactionDto
            {
                inventoryDto = gift.inventoryDto,
                chests = [.. gift.chests, .. LooseItems(gift)],
                cardDelta = gift.cardDelta,
            },
        };
    }

    /// <summary>What came in no chest of its own, as one more: the game shows only what comes out of a chest.</summary>
    private static ChestItemsDto[] LooseItems(ShopPurchaseDto gift) => gift.currencyDelta.Length + gift.cardDelta.Length == 0 ? [] :
    [
        new()
        {
            softCurrency = gift.currencyDelta.Where(static gain => gain.CurrencyType == CurrencyType.SOFT).Sum(static gain => gain.currencyDelta),
            hardCurrency = gift.currencyDelta.Where(static gain => gain.CurrencyType == CurrencyType.HARD).Sum(static gain => gain.currencyDelta),
            cards = [.. gift.cardDelta.Select(static gain => new ChestCardDto { id = gain.cardId, quantity = gain.cardDelta })],
            chestType = nameof(EChestType.GAME),
            chestSubtype = nameof(ChestSubtype.FREE),
        },
    ];

    /// <summary>
    /// The count starts anew with each minute of the clock, not a minute after the first try. With
    /// codeTriesPerMinute at 5, the fifth try passes and the sixth does not.
    /// </summary>
    private bool MayTry(int player)
    {
        if (minute != clock.Seconds / 60)
        {
            minute = clock.Seconds / 60;
            tries.Clear();
        }

        tries[player] = tries.GetValueOrDefault(player) + 1;
        return tries[player] <= rules.Settings.shop.codeTriesPerMinute;
    }
}
