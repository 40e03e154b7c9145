using Fennow.Server.Settings;

namespace Fennow.Server.Players;

/// <summary>
/// The moments for which a player waits. The date of the machine may have been ahead for a while, and what was stored then
/// would keep chests and gifts closed for as long: so nothing is further away than it can be, and what seems to be is over.
/// </summary>
internal static class StoredMoments
{
    public static void Check(Player player, GameRules rules, ServerClock clock)
    {
        var (settings, now) = (rules.Settings, clock.Seconds);
        foreach (var slot in player.Chests.Slots)
        {
            slot.readyTimestamp = Possible(slot.readyTimestamp, now, slot.openingTimeInSec);
        }

        var freeChests = player.Chests.FreeChestTimes;
        for (var i = 0; i < freeChests.Count; i++)
        {
            freeChests[i] = Possible(freeChests[i], now, settings.chest.dailyChestSeconds);
        }

        player.Trades.NextRequestAt = Possible(player.Trades.NextRequestAt, clock.Milliseconds, settings.clan.cardRequestHours * TimeSpan.MillisecondsPerHour);
        player.Quests.LastGeneratedAt = Math.Min(player.Quests.LastGeneratedAt, now);

        // Then the last gift was taken today, and the next one comes tomorrow.
        var gifts = player.DailyRewards;
        gifts.StartDay = Math.Min(gifts.StartDay, clock.Today + 1 - gifts.Collected.Append(1).Max());
    }

    private static long Possible(long moment, long now, long longestWait) => moment > now + longestWait ? now : moment;
}
