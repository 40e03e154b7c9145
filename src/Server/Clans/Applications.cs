/*
 * Records in the applications table how a player stands with a clan: a status and, for a refusal
 * or a kick, the millisecond at which it ends. Add, Refuse and Bar write through Store, and the
 * two Drop methods delete. Of leaves out bars that have run out when it reads, so an old row does
 * no harm by staying. The methods work in the caller's transaction, and ClanNews carries the
 * changes to the player or the clan's leaders.
 */
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Accounts;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Server.Clans;

/// <summary>How players stand with clans that they are not in: waiting for an answer, or for a while refused or kicked.</summary>
internal sealed class Applications(ClanSettings settings, ServerClock clock, ClanNews news)
{
    private const int Waiting = (int)GuildUserStatus.WAITING_APPROVAL;

    /// <summary>
    /// The join takes the name from the profile, so an applicant without one is not listed.
    /// </summary>
    public static List<GuildUserDto> WaitingAt(Transaction state, long clan) => state.Rows(
        row => new GuildUserDto { userId = row.GetInt64(0), name = row.GetString(1), status = GuildUserStatus.WAITING_APPROVAL },
        "SELECT player, name FROM applications JOIN profiles USING (player) WHERE clan = $0 AND status = $1",
        clan, Waiting);

    /// <summary>
    /// Seconds left are rounded down: 1,500 ms gives 1 and 900 ms gives 0, though the bar still
    /// holds. Waiting rows have no real end and report 0.
    /// </summary>
    public List<GuildUserStatusDto> Of(Transaction state, long player) => [.. state
        .Rows(
            row => (Clan: row.GetInt64(0), Status: row.GetInt32(1), EndsAt: row.GetInt64(2)),
            "SELECT clan, status, ends_at FROM applications WHERE player = $0",
            player)
        .Where(entry => entry.Status == Waiting || clock.IsToCome(entry.EndsAt, settings.Refusal))
        .Select(entry => new GuildUserStatusDto
        {
            guildId = entry.Clan,
            status = (GuildUserStatus)entry.Status,
            remainingTime = entry.Status == Waiting ? 0 : (entry.EndsAt - clock.Milliseconds) / TimeSpan.MillisecondsPerSecond,
        })];

    /// <summary>
    /// Null also when a bar has run out, as Of has dropped it by then.
    /// </summary>
    public GuildUserStatus? StatusOf(Transaction state, long player, long clan) =>
        Of(state, player).Find(entry => entry.guildId == clan)?.status;

    /// <summary>Whether neither the clan nor the player has too many open already.</summary>
    public bool HasRoomFor(Transaction state, long player, long clan) =>
        Newcomers.LeaveRoomFor(state, player, WaitingAt(state, clan).ConvertAll(static other => other.userId), SocialLimits.MostRequests)
        && Of(state, player).Count(entry => entry.status == GuildUserStatus.WAITING_APPROVAL) < SocialLimits.MostRequests;

    public void Add(Transaction state, Profile player, long clan)
    {
        // The largest value stands for no end; Of does not look at it while the status is waiting.
        Store(state, player.Id, clan, GuildUserStatus.WAITING_APPROVAL, endsAt: long.MaxValue);
        news.TellLeaders(state, clan, new JoinRequestReceivedEventDto { userId = player.Id, name = player.Name });
    }

    public void Refuse(Transaction state, Profile player, long clan)
    {
        Bar(state, player.Id, clan, GuildUserStatus.REFUSED);
        var refused = Refused(player.Id, player.Name, clan);
        // The event counts in seconds, the stored end in milliseconds: a refusal of one hour is
        // 3,600 here and 3,600,000 in Bar.
        refused.remainingTime = (long)settings.Refusal.TotalSeconds;
        news.Tell(state, player.Id, refused);
        news.TellLeaders(state, clan, refused);
    }

    /// <summary>Closes the clan to the player for a while.</summary>
    public void Bar(Transaction state, long player, long clan, GuildUserStatus reason) =>
        Store(state, player, clan, reason, clock.Milliseconds + (long)settings.Refusal.TotalMilliseconds);

    /// <summary>For a player who has found his clan.</summary>
    public void DropAllOf(Transaction state, Profile player, long joined)
    {
        // Deletes and learns the clans in one statement. Refusals and bars stay, since the status
        // must be waiting.
        var clans = state.Rows(row => row.GetInt64(0), "DELETE FROM applications WHERE player = $0 AND status = $1 RETURNING clan", player.Id, Waiting);
        // The clan he joined is left out, or its leaders would hear of a refusal that did not
        // happen.
        foreach (var clan in clans.Where(clan => clan != joined))
        {
            news.TellLeaders(state, clan, Refused(player.Id, player.Name, clan));
        }
    }

    /// <summary>For a clan that is disbanded.</summary>
    public void DropAllAt(Transaction state, long clan)
    {
        // The applicants must be read and told before the delete, which takes the barred players'
        // rows too.
        WaitingAt(state, clan).ForEach(applicant => news.Tell(state, (int)applicant.userId, Refused(applicant.userId, applicant.name, clan)));
        state.Execute("DELETE FROM applications WHERE clan = $0", clan);
    }

    /// <summary>
    /// A row with the same key is overwritten, so a new standing takes the place of the old. The
    /// values go in by position and must follow the table's columns.
    /// </summary>
    private static void Store(Transaction state, long player, long clan, GuildUserStatus status, long endsAt) =>
        state.Execute("INSERT OR REPLACE INTO applications VALUES ($0, $1, $2, $3)", player, clan, (int)status, endsAt);

    private static MemberRefusedEventDto Refused(long player, string name, long clan) => new() { userId = player, name = name, guildId = clan };
}
