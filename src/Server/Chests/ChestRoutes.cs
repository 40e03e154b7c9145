/*
 * Connects the chest addresses to the slots and openings, and builds the answer that shows a
 * player's chests. Map registers the status and the table of stats as reads, and starting,
 * unlocking and opening as changes, since these alter the player.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Chests;

/// <summary>The part of the inventory service that is about chests.</summary>
internal sealed class ChestRoutes(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly ServerClock clock = services.Clock;
    private readonly ChestSlots slots = services.ChestSlots;
    private readonly ChestOpenings openings = new(services.Rules, services.Clock, services.ChestSlots, services.ChestContents);

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.GetChest, request => Status(request.Player));
        router.Read(WebServiceURL.ChestsStatsFull, _ => rules.Tables.ChestStats);
        router.Change(WebServiceURL.StartChestFormat, request => slots.Start(request.Player, request.Number(0)));
        router.Change(WebServiceURL.UnlockChestFormat, request => slots.Unlock(request.Player, request.Number(0)));
        // The kind of chest comes from the address, the subtype and slot number from the body.
        router.Change(WebServiceURL.OpenChestFormat, (request, chest) =>
            openings.Open(request.Player, request.Text(0), chest));
    }

    /// <summary>
    /// The two free times are read by position, so the list needs at least two entries. ChestState
    /// begins with two zeroes, which count as ready. They are seconds, as is now.
    /// </summary>
    private ChestStatusResponse Status(Player player) => new()
    {
        game = [.. player.Chests.Slots],
        daily = new DailyChestStatusDto
        {
            dailyChest1UnlockTime = player.Chests.FreeChestTimes[0],
            dailyChest2UnlockTime = player.Chests.FreeChestTimes[1],
        },
        custom = new CustomChestDto { tier = 1 },
        gem = GemChests.For(player.SunGems, player.MoonGems, player.Matches.Tier),
        videoMinutes = rules.Settings.ads.chestMinutes,
        now = clock.Seconds,
    };
}
