/*
 * Takes a player's chest slots from empty through waiting and counting to ready. A slot is empty
 * when its tier is EmptySlot, and a filled one waits while its timestamp is 0. After Start,
 * comparing readyTimestamp with the clock tells whether it is counting or ready, so no timer has
 * to run. Give fills a slot, Unlock cuts the wait short for a price, and Clear empties it once the
 * chest is opened.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Chests;

/// <summary>The four places in which won chests wait for their time.</summary>
public sealed class ChestSlots(GameRules rules, ServerClock clock)
{
    private const int Count = 4;

    /// <summary>
    /// Slot numbers run from 1 to 4 and are not positions in the list.
    /// </summary>
    public void AddTo(Player player) => player.Chests.Slots = [.. Enumerable.Range(1, Count).Select(Empty)];

    /// <returns>The slot with the chest, or nothing when all are taken.</returns>
    public GameChestStatusDto? Give(Player player, ChestSubtype kind)
    {
        if (player.Chests.Slots.Find(slot => slot.tier == GameChestStatusDto.EmptySlot) is not { } free)
        {
            return null;
        }

        // The tier is that of the moment of winning and stays when the player rises later. The
        // kind needs an entry in openingSeconds, as the lookup throws without one.
        free.subtype = kind.ToString();
        free.tier = player.Matches.Tier;
        free.openingTimeInSec = rules.Settings.chest.openingSeconds[free.subtype];
        free.openingCost = rules.Tables.ChestPrice.PriceOf(free.openingTimeInSec);
        return free;
    }

    /// <summary>
    /// The slot must be an object from this player's list. It is replaced, not reset, so the caller
    /// can still read the old chest.
    /// </summary>
    public void Clear(Player player, GameChestStatusDto slot) =>
        player.Chests.Slots[player.Chests.Slots.IndexOf(slot)] = Empty(slot.chestIndex);

    /// <summary>The slot with this number, when it holds a chest.</summary>
    public static GameChestStatusDto? Find(Player player, long? number) =>
        player.Chests.Slots.Find(slot => slot.chestIndex == number && slot.tier != GameChestStatusDto.EmptySlot);

    public bool IsCounting(GameChestStatusDto slot) => slot.timestamp != 0 && slot.readyTimestamp > clock.Seconds;

    public bool IsReady(GameChestStatusDto slot) => slot.timestamp != 0 && slot.readyTimestamp <= clock.Seconds;

    public Answer<StartChestTimerResponse> Start(Player player, long? number)
    {
        if (Find(player, number) is not { } slot)
        {
            return Refusal.NotOwned;
        }

        // A running slot is answered as it is: the client asks again when an answer was lost.
        if (slot.timestamp == 0)
        {
            // One slot counts at a time. A chest that is ready but unopened does not block the
            // next.
            if (player.Chests.Slots.Exists(IsCounting))
            {
                return Refusal.NotReady;
            }

            slot.timestamp = clock.Seconds;
            slot.readyTimestamp = clock.Seconds + slot.openingTimeInSec;
        }

        return new StartChestTimerResponse { chestStatusDto = slot };
    }

    /// <summary>Ends the waiting for shards.</summary>
    public Answer<InventoryTransactionDto> Unlock(Player player, long? number)
    {
        // An empty, unknown or unstarted slot is refused here; unlocking does not replace Start.
        if (Find(player, number) is not { timestamp: not 0 } slot)
        {
            return Refusal.NotReady;
        }

        // A slot that is already ready costs nothing, so asking again after a lost answer is not
        // charged twice.
        if (IsCounting(slot))
        {
            // The price is for the seconds left: 350 of them when 250 of 600 have passed.
            if (!player.TryPay(CurrencyType.HARD, rules.Tables.ChestPrice.PriceOf(slot.readyTimestamp - clock.Seconds)))
            {
                return Refusal.NotEnoughCurrency;
            }

            slot.readyTimestamp = clock.Seconds;
        }

        return new InventoryTransactionDto { inventoryDto = player.Inventory(clock) };
    }

    private static GameChestStatusDto Empty(int number) => new() { tier = GameChestStatusDto.EmptySlot, chestIndex = number };
}
