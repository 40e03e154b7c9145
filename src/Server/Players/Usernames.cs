using Fennow.Server.Hosting;
using Fennow.Server.Settings;
using Fennow.Server.Storage;

namespace Fennow.Server.Players;

/// <summary>The names of players: everybody's is his alone.</summary>
public sealed class Usernames(GameRules rules)
{
    /// <summary>Stands before the number of players who have not chosen a name.</summary>
    public const string Given = "Player";

    private const int Shortest = 3;

    public Refusal? Take(Transaction state, Player player, string name)
    {
        var key = Catalogue.NameKey(name);
        if (name.Length < Shortest || name.Length > rules.Settings.account.longestName || key.Length < Shortest || !VisibleText.IsVisible(name))
        {
            return Refusal.InvalidValue;
        }

        var owner = Owner(state, name);
        if (rules.Catalogue.IsAiName(name) || IsGiven(key, player.Id) || (owner is not null && owner != player.Id))
        {
            return Refusal.UsernameTaken;
        }

        state.Execute("DELETE FROM names WHERE player = $0", player.Id);
        state.Execute("INSERT INTO names VALUES ($0, $1)", key, player.Id);
        player.Name = name;
        return null;
    }

    public static long? Owner(Transaction state, string name) =>
        state.Value("SELECT player FROM names WHERE name = $0", Catalogue.NameKey(name)) as long?;

    /// <summary>Somebody else has the name, or will have it when he comes, without having chosen it.</summary>
    private static bool IsGiven(string key, int player)
    {
        var given = Given.ToUpperInvariant();
        return key.StartsWith(given, StringComparison.Ordinal)
            && int.TryParse(key.AsSpan(given.Length), out var number) && number != player;
    }
}
