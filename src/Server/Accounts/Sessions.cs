using System.Security.Cryptography;
using System.Text;
using Fennow.Server.Storage;

namespace Fennow.Server.Accounts;

/// <summary>The tokens that were given out. Only their hashes are stored, so the file opens nobody's account.</summary>
internal static class Sessions
{
    private const string Scheme = "Bearer ";

    public static string Begin(Transaction state, int player, IEnumerable<string>? choices = null)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        state.Execute("INSERT INTO sessions VALUES ($0, $1, $2)", Hash(token), player, string.Join('\n', choices ?? []));
        return token;
    }

    /// <param name="authorization">The header of that name.</param>
    public static Session? Find(Transaction state, string? authorization) =>
        authorization?.StartsWith(Scheme, StringComparison.Ordinal) == true ? ByToken(state, authorization[Scheme.Length..]) : null;

    public static Session? ByToken(Transaction state, string token) => state
        .Rows(
            row => new Session(row.GetInt32(0), row.GetString(1).Split('\n', StringSplitOptions.RemoveEmptyEntries)),
            "SELECT player, choices FROM sessions WHERE token = $0",
            Hash(token))
        .FirstOrDefault();

    private static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
