/*
 * Answers questions about clans by reading rows and turning them into the objects that the game
 * receives; it writes nothing. ClanOf, Search and Leaderboard each choose clans in their own way
 * and hand them to Describe, which adds the members and the place in the ranking.
 * MemberLeaderboard lists the members of one clan instead. Trophies and contributions stored for
 * an earlier period are shown as 0, because the stored numbers may outlive their period for a
 * while.
 */
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using static Fennow.Protocol.Backend.Social.EGuildError;

namespace Fennow.Server.Clans;

/// <summary>Shows clans: a member's own, those that a search finds, and the leaderboards. It reads no player's document.</summary>
internal sealed class ClanDirectory(ClanSettings settings, ServerClock clock, ClanStandings standings)
{
    /// <summary>
    /// Shared by the leaderboard, the search and the ranking in Describe, so that a clan's ranking
    /// agrees with its place on the leaderboard. The id settles ties, without which clans of equal
    /// average could move between pages.
    /// </summary>
    private const string BestFirst = "ORDER BY average DESC, id";
    private const int AnyLocation = -1;

    public GuildDto ClanOf(Transaction state, Member member)
    {
        // The clan must exist, or the null would fail inside Describe. Disband keeps to this by
        // deleting the members together with their clan.
        var clan = Describe(state, [Clan.Find(state, member.ClanId)!])[0];
        // Waiting applications are shown to leaders; other members get an empty list.
        clan.users = member.IsLeader ? Applications.WaitingAt(state, clan.id) : [];
        return clan;
    }

    public Answer<SearchGuildResponse> Search(Transaction state, Profile seeker, SearchGuildRequest search)
    {
        if (search.maxResults is < 1 or > SocialLimits.MostResults)
        {
            return Refusal.Of(INVALID_MAX_RESULTS);
        }

        // Null here means either that no type was asked for or that the text is no known type. The
        // next test tells the two apart: empty text searches all types, while unknown text is
        // refused.
        int? type = EnumName.TryRead<GuildType>(search.guildType, out var known) ? (int)known : null;
        if (search.firstResult < 0 || (type is null && !string.IsNullOrEmpty(search.guildType)))
        {
            return Refusal.InvalidValue;
        }

        // A suggestion ignores the name, type, location and average that were sent, and uses just
        // the paging. In the ordinary search a null type or location switches its own condition
        // off. The name's key may match anywhere in a clan's key, and instr gives % and _ no
        // special meaning, as LIKE would.
        var found = search.suggestion
            ? Suggestions(state, seeker, search)
            : Clan.Select(
                state,
                $"""
                WHERE instr(name_key, $0) AND ($1 IS NULL OR type = $1) AND ($2 IS NULL OR location = $2) AND average >= $3
                {BestFirst} LIMIT $4 OFFSET $5
                """,
                Catalogue.NameKey(search.name), type, search.location == AnyLocation ? null : search.location, search.avgRankingPoints,
                search.maxResults, search.firstResult);
        return new SearchGuildResponse { searchResults = Describe(state, found) };
    }

    public Answer<GetGuildsLeaderboardResponse> Leaderboard(Transaction state, long? number, long? size)
    {
        if (Page.Of(number, size) is not { } page)
        {
            return Refusal.Of(INVALID_GUILD_LEADERBOARD_PAGE);
        }

        return new GetGuildsLeaderboardResponse
        {
            page = page.Number,
            size = page.Size,
            total = (long)state.Value("SELECT COUNT(*) FROM clans")!,
            data = Describe(state, Clan.Select(state, $"{BestFirst} LIMIT $0 OFFSET $1", page.Size, page.Skipped)),
        };
    }

    public Answer<GetGuildMembersLeaderboardResponse> MemberLeaderboard(Transaction state, long? clanId, long? number, long? size)
    {
        if (Page.Of(number, size) is not { } page)
        {
            return Refusal.Of(INVALID_GUILD_LEADERBOARD_PAGE);
        }

        // A missing id is looked up as 0, so it ends in GUILD_NOT_FOUND unless a clan has that id.
        if (Clan.Find(state, clanId ?? 0) is not { } clan)
        {
            return Refusal.Of(GUILD_NOT_FOUND);
        }

        return new GetGuildMembersLeaderboardResponse
        {
            page = page.Number,
            size = page.Size,
            total = clan.Size,
            data = [.. ByTrophies(state, clan).Skip(page.Skipped).Take(page.Size).Select(member => new GuildMemberLeaderboardDto
            {
                userId = member.Id,
                name = member.Name,
                rank = member.Rank,
                rankingPoints = member.Trophies,
                contribution = standings.IsCurrent(clan) ? member.Contribution : 0,
            })],
        };
    }

    /// <summary>
    /// Sorted in memory, with the id settling ties so that members keep their places from page to
    /// page.
    /// </summary>
    private static IEnumerable<Member> ByTrophies(Transaction state, Clan clan) =>
        Member.AllOf(state, clan.Id).OrderByDescending(member => member.Trophies).ThenBy(member => member.Id);

    /// <summary>
    /// Offers clans with a free seat whose minimum the player meets, nearest average first: for
    /// 1000 trophies, an average of 950 comes before 1100. The subquery leaves out clans where he
    /// has an unexpired application in any state but waiting, so one that he is still waiting for
    /// can be offered again.
    /// </summary>
    private List<Clan> Suggestions(Transaction state, Profile seeker, SearchGuildRequest search) => Clan.Select(
        state,
        """
        WHERE size < $0 AND minimum <= $1 AND id NOT IN (SELECT clan FROM applications WHERE player = $2 AND status != $3 AND ends_at > $4)
        ORDER BY abs(average - $1), id LIMIT $5 OFFSET $6
        """,
        settings.maxMembers, seeker.Trophies, seeker.Id, (int)GuildUserStatus.WAITING_APPROVAL, clock.Milliseconds,
        search.maxResults, search.firstResult);

    private List<GuildDto> Describe(Transaction state, List<Clan> clans)
    {
        // One walk along the index is quicker than counting, for each clan, those before it.
        var lowest = clans.Count > 0 ? clans.Min(clan => clan.Average) : int.MaxValue;
        // Holds the ids of all clans at least as good as the weakest one described, so each
        // described clan is in it and its index plus 1 is its ranking. With averages of 900, 700
        // and 700 for ids 1, 2 and 3, clan 3 has index 2 and ranking 3.
        var order = state.Rows(row => row.GetInt64(0), $"SELECT id FROM clans WHERE average >= $0 {BestFirst}", lowest);
        var now = clock.Milliseconds;
        return clans.ConvertAll(clan => new GuildDto
        {
            id = clan.Id,
            name = clan.Name,
            description = clan.Description,
            icon = clan.Icon,
            type = clan.Type,
            minimumRankingPoint = clan.Minimum,
            location = clan.Location,
            avgRankingPoints = clan.Average,
            trophies = standings.IsCurrent(clan) ? clan.Trophies : 0,
            ranking = order.IndexOf(clan.Id) + 1,
            donation = clan.Donation,
            members = [.. ByTrophies(state, clan).Select(member => new GuildMemberDto
            {
                userId = member.Id,
                name = member.Name,
                rank = member.Rank,
                guildChest = member.HasChest,
                now = now,
                objectiveUnlockDate = member.CountsFrom,
                rankingPoints = member.Trophies,
            })],
        });
    }

    /// <param name="Number">Counts from 1.</param>
    private sealed record Page(int Number, int Size)
    {
        /// <summary>
        /// Page 3 of size 20 skips 40 rows.
        /// </summary>
        public int Skipped => (Number - 1) * Size;

        /// <summary>
        /// Null numbers fail the patterns and give no page. The upper limit on the number keeps the
        /// product in Skipped within an int, since the size is at most MostResults.
        /// </summary>
        public static Page? Of(long? number, long? size) =>
            number is >= 1 and <= int.MaxValue / SocialLimits.MostResults && size is >= 1 and <= SocialLimits.MostResults
                ? new((int)number, (int)size)
                : null;
    }
}
