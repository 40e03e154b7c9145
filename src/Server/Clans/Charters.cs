/*
 * Founds a clan, edits its settings and disbands it, with the database work done through the
 * caller's transaction. Found and Change return null for success and a Refusal otherwise, so the
 * caller supplies the successful answer itself; both put the chosen settings through Problem
 * before they write. Founding stores the clan's row first, because the founder's seat and the
 * history entry need its id. Disbanding runs the other way: members are told while their rows
 * still exist, and the clan's own row goes last.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using static Fennow.Protocol.Backend.Social.EGuildError;

namespace Fennow.Server.Clans;

/// <summary>Founds clans, changes their settings and disbands them.</summary>
internal sealed class Charters(GameRules rules, ClanNews news, Applications applications, Memberships memberships)
{
    /// <summary>
    /// Disband writes these names straight into its SQL, since a table name cannot be a bound
    /// value, so they must stay constants. Each table needs a clan column. Applications are dropped
    /// separately, through DropAllAt.
    /// </summary>
    private static readonly string[] tablesByClan = ["members", "card_requests", "clan_events", "chat_lines"];

    private readonly ClanSettings settings = rules.Settings.clan;

    public Refusal? Found(Transaction state, Player founder, CreateGuildRequest wanted)
    {
        var name = wanted.name.Trim();
        var key = Catalogue.NameKey(name);
        // The first failing test decides the error, so a name is looked up in the database only
        // once it has passed IsName. It counts as taken if either its key or its look matches a
        // stored clan.
        var error = Member.Find(state, founder.Id) is not null ? ALREADY_GUILD_MEMBER
            : !IsName(name) ? INVALID_GUILD_NAME
            : state.Value("SELECT 1 FROM clans WHERE name_key = $0 OR look = $1", key, NameLook.Of(name)) is not null ? GUILD_NAME_ALREADY_TAKEN
            : NO_ERROR;
        // Payment is tried last, so that a founder who fails an earlier test is not charged.
        var refusal = error != NO_ERROR ? Refusal.Of(error)
            : Problem(wanted.description, wanted.icon, wanted.type, wanted.minimumRankingPoint, wanted.location) is { } problem ? problem
            : founder.Level < settings.createMinLevel ? Refusal.Of(LEVEL_TOO_LOW)
            : !founder.TryPay(CurrencyType.SOFT, settings.createCost) ? Refusal.Of(NOT_ENOUGH_MONEY)
            : null;
        if (refusal is not null)
        {
            return refusal;
        }

        // The founder is the sole member, so the size is 1 and the average is his own trophies.
        // ClanStandings.Recount replaces both later.
        var id = (long)state.Value(
            """
            INSERT INTO clans (name, name_key, description, icon, type, minimum, location, average, look, size)
            VALUES ($0, $1, $2, $3, $4, $5, $6, $7, $8, 1) RETURNING id
            """,
            name, key, wanted.description, wanted.icon, (int)wanted.type, wanted.minimumRankingPoint, wanted.location, founder.Matches.Trophies, NameLook.Of(name))!;
        memberships.SeatFounder(state, id, Profile.Of(founder));
        news.Remember(
            state, id, new GuildCreatedEventDto { guildId = id, guildName = name, userId = founder.Id, userName = founder.Name, icon = wanted.icon });
        return null;
    }

    public Refusal? Change(Transaction state, Member master, UpdateGuildCriteriaRequest wanted)
    {
        // Any member can get this far, whatever the parameter is called, so the rank is tested
        // here.
        var refusal = master.Rank != GuildRank.MASTER
            ? Refusal.Of(PERMISSION_DENIED)
            : Problem(wanted.description, wanted.icon, wanted.type, wanted.minimumRankingPoint, wanted.location);
        if (refusal is not null)
        {
            return refusal;
        }

        state.Execute(
            "UPDATE clans SET description = $1, icon = $2, type = $3, minimum = $4, location = $5 WHERE id = $0",
            master.ClanId, wanted.description, wanted.icon, (int)wanted.type, wanted.minimumRankingPoint, wanted.location);
        // Goes to the members' games but not into the clan's history, unlike the founding.
        news.TellAll(state, master.ClanId, new GuildUpdatedEventDto
        {
            userId = master.Id,
            description = wanted.description,
            icon = wanted.icon,
            type = wanted.type,
            minimumRankingPoint = wanted.minimumRankingPoint,
            location = wanted.location,
        });
        return null;
    }

    public Answer<DisbandGuildResponse> Disband(Transaction state, Member master)
    {
        if (master.Rank != GuildRank.MASTER)
        {
            return Refusal.Of(PERMISSION_DENIED);
        }

        // TellAll finds its recipients in the members table, so it has to run before that table is
        // emptied.
        news.TellAll(state, master.ClanId, new GuildDeletedEventDto { userId = master.Id });
        applications.DropAllAt(state, master.ClanId);
        Array.ForEach(tablesByClan, table => state.Execute($"DELETE FROM {table} WHERE clan = $0", master.ClanId));
        state.Execute("DELETE FROM clans WHERE id = $0", master.ClanId);
        return new DisbandGuildResponse { success = true };
    }

    private bool IsName(string name) =>
        name.Length is >= SocialLimits.ShortestName and <= SocialLimits.LongestClanName && VisibleText.IsVisible(name) && rules.Words.Passes(name);

    /// <summary>
    /// Returns null if the settings are acceptable. A bad location has its own error, which wins if
    /// other values are bad too; those share InvalidValue. The type is tested because a number cast
    /// to an enum need not be one of its defined values.
    /// </summary>
    private Refusal? Problem(string description, int icon, GuildType type, int minimum, int location)
    {
        var fits = VisibleText.IsLine(description, SocialLimits.LongestDescription) && rules.Words.Passes(description)
            && icon is >= 1 and <= SocialLimits.Banners && Enum.IsDefined(type)
            && minimum >= 0 && minimum <= rules.Settings.MostTrophies;
        return !rules.Catalogue.Content.clanLocations.Contains(location) ? Refusal.Of(INVALID_GUILD_LOCATION)
            : fits ? null
            : Refusal.InvalidValue;
    }
}
