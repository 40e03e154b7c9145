using Fennow.Server.Storage;

namespace Fennow.Server.Accounts;

/// <summary>
/// The players who have not played a match to its end yet. Every login without an account makes one, a stranger's too: so
/// they go again when they stay away, and are not let in the way of those who play.
/// </summary>
internal static class Newcomers
{
    /// <summary>More than join, so that those of a bad day are gone soon; few enough that nobody waits for it.</summary>
    private const int ForgottenAtOnce = 20;

    public static long Count(Transaction state) => (long)state.Value("SELECT count(*) FROM newcomers")!;

    public static bool Has(Transaction state, long player) => state.Value("SELECT 1 FROM newcomers WHERE player = $0", player) is not null;

    /// <summary>Whether a list of players has a place for this one. Half of them are kept from newcomers, or strangers would fill it.</summary>
    public static bool LeaveRoomFor(Transaction state, long player, List<long> listed, int most) => listed.Count < most
        && (listed.Count < most / 2 || !Has(state, player) || listed.Count(other => Has(state, other)) < most / 2);

    /// <param name="now">In milliseconds since 1970.</param>
    public static void Add(Transaction state, int player, long now) => state.Execute("INSERT INTO newcomers VALUES ($0, $1)", player, now);

    public static void NoteVisit(Transaction state, int player, long now) =>
        state.Execute("UPDATE newcomers SET seen_at = $1 WHERE player = $0", player, now);

    /// <summary>The player has played.</summary>
    public static void Remove(Transaction state, int player) => state.Execute("DELETE FROM newcomers WHERE player = $0", player);

    /// <summary>Deletes players who have not been here since then. Who is in a clan stays: the others know him.</summary>
    public static void Forget(Transaction state, long absentSince)
    {
        var absent = state.Rows(
            row => row.GetInt32(0),
            "SELECT player FROM newcomers WHERE seen_at < $0 AND player NOT IN (SELECT player FROM members) ORDER BY seen_at LIMIT $1",
            absentSince, ForgottenAtOnce);
        foreach (var player in absent)
        {
            state.Execute(
                """
                DELETE FROM friends WHERE other = $0 AND player IN (SELECT other FROM friends WHERE player = $0);
                DELETE FROM friends WHERE player = $0;
                DELETE FROM friend_refusals WHERE player = $0;
                DELETE FROM applications WHERE player = $0;
                DELETE FROM answers WHERE player = $0;
                DELETE FROM results WHERE player = $0;
                DELETE FROM pushes WHERE player = $0;
                DELETE FROM sessions WHERE player = $0;
                DELETE FROM accounts WHERE player = $0;
                DELETE FROM names WHERE player = $0;
                DELETE FROM profiles WHERE player = $0;
                DELETE FROM newcomers WHERE player = $0;
                DELETE FROM players WHERE id = $0;
                """,
                player);
        }
    }
}
