using Fennow.Protocol.Backend.Social;
using Fennow.Server.Storage;

namespace Fennow.Server.Accounts;

/// <summary>
/// The players who have not played a match to its end yet. Every login without an account makes one, a stranger's too: so
/// only so many are kept, and they are not let in the way of those who play.
/// </summary>
internal static class Newcomers
{
    public static bool Has(Transaction state, long player) => state.Value("SELECT 1 FROM newcomers WHERE player = $0", player) is not null;

    /// <summary>Whether a list of players has a place for this one. Half of them are kept from newcomers, or strangers would fill it.</summary>
    public static bool LeaveRoomFor(Transaction state, long player, List<long> listed, int most) => listed.Count < most
        && (listed.Count < most / 2 || !Has(state, player) || listed.Count(other => Has(state, other)) < most / 2);

    /// <param name="address">The one from which the player has come.</param>
    /// <param name="most">With more of them, the oldest go of the address that has made the most.</param>
    public static void Add(Transaction state, int player, string address, int most)
    {
        if ((long)state.Value("SELECT count(*) FROM newcomers")! >= most)
        {
            // Some more than one: looking for them takes longer than deleting them.
            Forget(state, 1 + (most / 100));
        }

        state.Execute("INSERT INTO newcomers VALUES ($0, $1)", player, address);
    }

    /// <summary>The player has played.</summary>
    public static void Remove(Transaction state, int player) => state.Execute("DELETE FROM newcomers WHERE player = $0", player);

    /// <summary>Whom others know stays: who is in a clan, or the friend of somebody who has played.</summary>
    private static void Forget(Transaction state, int count)
    {
        var forgotten = state.Rows(
            row => row.GetInt32(0),
            """
            SELECT player FROM newcomers AS one
            WHERE player NOT IN (SELECT player FROM members)
                AND NOT EXISTS (SELECT 1 FROM friends WHERE player = one.player AND status = $0 AND other NOT IN (SELECT player FROM newcomers))
            ORDER BY count(*) OVER (PARTITION BY home) DESC, player LIMIT $1
            """,
            (int)FriendStatus.ACCEPTED, count);
        foreach (var player in forgotten)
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
