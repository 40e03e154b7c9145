using System.Security.Cryptography;
using System.Text;
using Fennow.Server.Storage;

namespace Fennow.Server.Accounts;

/// <summary>The tokens that were given out. Only their hashes are stored, and only each player's newest.</summary>
internal static class Sessions
{
    private const string Scheme = "Bearer ";

    /// <summary>Enough for several devices, each of which gets a new token at every login.</summary>
    private const int KeptOfPlayer = 8;

    /// <summary>All who still have to choose an account count as one player.</summary>
    private const int KeptOfChoosers = 1000;

    public static string Begin(Transaction state, int player, IEnumerable<string>? choices = null)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        var number = (state.Value("SELECT MAX(number) FROM sessions WHERE player = $0", player) as long? ?? 0) + 1;
        state.Execute("INSERT INTO sessions VALUES ($0, $1, $2, $3)", Hash(token), player, string.Join('\n', choices ?? []), number);
        state.Execute("DELETE FROM sessions WHERE player = $0 AND number <= $1", player, number - (player == 0 ? KeptOfChoosers : KeptOfPlayer));
        return token;
    }

    /// <param name="authorization">The header of that name.</param>
    /// <returns>Empty when it holds none.</returns>
    public static string TokenIn(string? authorization) =>
        authorization?.StartsWith(Scheme, StringComparison.Ordinal) == true ? authorization[Scheme.Length..] : "";

    public static Session? ByToken(Transaction state, string token) => state
        .Rows(
            row => new Session(row.GetInt32(0), row.GetString(1).Split('\n', StringSplitOptions.RemoveEmptyEntries)),
            "SELECT player, choices FROM sessions WHERE token = $0",
            Hash(token))
        .FirstOrDefault();

    private static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
