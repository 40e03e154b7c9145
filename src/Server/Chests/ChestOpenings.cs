/*
 * Turns a request for a chest into its contents, whether it comes from a slot, gems, the daily
 * free chests, the campaign or the clan. Open reads the names and picks a method by kind. That
 * method checks that the chest is there or can be paid for, uses it up, and then lets
 * contents.Give draw the items and add them to the player. Refusals come before these changes, so
 * a refused player keeps what he had.
 */
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Chests;

/// <summary>Opens the chests of every kind.</summary>
public sealed class ChestOpenings(GameRules rules, ServerClock clock, ChestSlots slots, ChestContents contents)
{
    public Answer<OpenChestResponse> Open(Player player, string? type, OpenChestRequest request)
    {
        // Both names must be readable, even for slot and campaign chests, which take their subtype
        // from the stored chest.
        if (!EnumName.TryRead<EChestType>(type, out var kind) || !EnumName.TryRead<ChestSubtype>(request.subtype, out var subtype))
        {
            return Refusal.InvalidValue;
        }

        // A daily chest with a subtype other than FREE falls through to InvalidValue.
        return Answered(kind switch
        {
            EChestType.GAME => FromSlot(player, request.chestIndex),
            EChestType.GEM => ForGems(player, subtype),
            EChestType.DAILY when subtype == ChestSubtype.FREE => Free(player),
            EChestType.CAMPAIGN => FromCampaign(player),
            _ => Refusal.InvalidValue,
        });
    }

    /// <param name="hadOne">Whether the clans had one for the player, and have now given it up.</param>
    public Answer<OpenChestResponse> OpenClanChest(Player player, bool hadOne) =>
        Answered(hadOne ? contents.Give(player, EChestType.GAME, ChestSubtype.CLAN, player.Matches.Tier) : Refusal.Of(EGuildError.NO_GUILD_CHEST));

    private static Answer<OpenChestResponse> Answered(Answer<ChestItemsDto> opened) =>
        opened.Refusal is { } refusal ? refusal : new OpenChestResponse { items = opened.Record };

    private Answer<ChestItemsDto> FromSlot(Player player, int number)
    {
        if (ChestSlots.Find(player, number) is not { } slot)
        {
            return Refusal.NotOwned;
        }

        if (!slots.IsReady(slot))
        {
            return Refusal.NotReady;
        }

        // The slot knows its chest; what the request calls it does not count.
        slots.Clear(player, slot);
        // Clear has put a new empty slot in the list and left this object as it was, so its
        // subtype and tier can still be read.
        return contents.Give(player, EChestType.GAME, slot.Subtype, slot.tier);
    }

    private Answer<ChestItemsDto> ForGems(Player player, ChestSubtype kind)
    {
        // A kind that has no cost in gems is refused in the same way as one the player cannot
        // afford.
        if (GemChests.CostOf(kind) is not var (sun, moon) || player.SunGems < sun || player.MoonGems < moon)
        {
            return Refusal.NotEnoughCurrency;
        }

        player.SunGems -= sun;
        player.MoonGems -= moon;
        return contents.Give(player, EChestType.GEM, kind, player.Matches.Tier);
    }

    private Answer<ChestItemsDto> Free(Player player)
    {
        var times = player.Chests.FreeChestTimes;
        var ready = times.FindIndex(time => time <= clock.Seconds);
        if (ready < 0)
        {
            return Refusal.NotReady;
        }

        // The wait begins at the opening, not at the time that had come. With times 100 and 900 at
        // second 500, the first becomes 500 plus dailyChestSeconds and the second stays.
        times[ready] = clock.Seconds + rules.Settings.chest.dailyChestSeconds;
        return contents.Give(player, EChestType.DAILY, ChestSubtype.FREE, player.Matches.Tier);
    }

    private Answer<ChestItemsDto> FromCampaign(Player player)
    {
        if (player.Chests.CampaignChest is not { } chest)
        {
            return Refusal.NotOwned;
        }

        player.Chests.CampaignChest = null;
        return contents.Give(player, EChestType.CAMPAIGN, chest.Subtype, chest.tier);
    }
}
