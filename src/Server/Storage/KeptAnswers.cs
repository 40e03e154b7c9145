namespace Fennow.Server.Storage;

/// <summary>
/// The last answers to each player's changes. They are stored together with the change, so that a request which is sent
/// again, even after a crash of the services, gets its answer and changes nothing a second time.
/// </summary>
internal static class KeptAnswers
{
    /// <summary>A game has a few requests under way at once; only these are ever sent again.</summary>
    private const int KeptOfPlayer = 32;

    /// <returns>Empty for an answer without content.</returns>
    public static byte[]? Find(Transaction state, int player, Guid request) => state
        .Rows(static row => row.GetFieldValue<byte[]>(0), "SELECT answer FROM answers WHERE player = $0 AND request = $1", player, request.ToByteArray())
        .FirstOrDefault();

    public static void Keep(Transaction state, int player, Guid request, byte[] answer)
    {
        state.Execute("INSERT INTO answers (player, request, answer) VALUES ($0, $1, $2)", player, request.ToByteArray(), answer);
        state.Execute(
            "DELETE FROM answers WHERE player = $0 AND number <= (SELECT number FROM answers WHERE player = $0 ORDER BY number DESC LIMIT 1 OFFSET $1)",
            player,
            KeptOfPlayer);
    }
}
