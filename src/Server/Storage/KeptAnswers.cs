using System.Text;

namespace Fennow.Server.Storage;

/// <summary>
/// The last answers to each player's changes. They are stored together with the change, so that a request which is sent
/// again, even after a crash of the services, gets its answer and changes nothing a second time.
/// </summary>
internal static class KeptAnswers
{
    /// <summary>A game has a few requests under way at once; only these are ever sent again.</summary>
    private const int KeptOfPlayer = 16;

    /// <summary>Stands for the token with which the player has asked, and which opens the account. No answer holds this sign otherwise.</summary>
    private const string OwnToken = "\u0001";

    /// <returns>
    /// The answer that the request has had, empty for one without content, or nothing; and the number of the player's last one.
    /// </returns>
    public static (byte[]? Answer, long Last) Find(Transaction state, int player, Guid request, string token)
    {
        var (last, found) = state.Rows(
            static row => (row.GetInt64(0), row.GetInt64(1)),
            "SELECT ifnull(max(number), 0), ifnull(max(CASE WHEN request = $1 THEN number END), 0) FROM answers WHERE player = $0",
            player,
            request.ToByteArray())[0];
        return found == 0 ? (null, last) : (state.Rows(
            row => Replace(row.GetFieldValue<byte[]>(0), OwnToken, token), "SELECT answer FROM answers WHERE player = $0 AND number = $1", player, found)[0], last);
    }

    public static void Keep(Transaction state, int player, long number, Guid request, byte[] answer, string token)
    {
        state.Execute("INSERT INTO answers VALUES ($0, $1, $2, $3)", player, number, request.ToByteArray(), Replace(answer, token, OwnToken));
        state.Execute("DELETE FROM answers WHERE player = $0 AND number <= $1", player, number - KeptOfPlayer);
    }

    private static byte[] Replace(byte[] answer, string text, string by) =>
        answer.AsSpan().IndexOf(Encoding.ASCII.GetBytes(text)) < 0 ? answer
        : Encoding.ASCII.GetBytes(Encoding.ASCII.GetString(answer).Replace(text, by, StringComparison.Ordinal));
}
