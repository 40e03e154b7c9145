using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;
using Fennow.Server.Storage;

namespace Fennow.Server.Players;

/// <summary>The names of players: everybody's is his alone, and nobody else takes one that looks like it.</summary>
public sealed class Usernames(GameRules rules)
{
    private const int Shortest = SocialLimits.ShortestName;

    public Refusal? Take(Transaction state, Player player, string name)
    {
        var key = Catalogue.NameKey(name);
        if (name.Length < Shortest || name.Length > rules.Settings.account.longestName || key.Length < Shortest
            || !VisibleText.IsVisible(name) || !rules.Words.Passes(name))
        {
            return Refusal.InvalidValue;
        }

        var look = NameLook.Of(name);
        if (rules.Catalogue.IsAiName(name) || (GivenTo(look, NameLook.Of(GivenName.Start)) ?? player.Id) != player.Id
            || state.Value("SELECT 1 FROM names WHERE (name = $0 OR look = $1) AND player != $2", key, look, player.Id) is not null)
        {
            return Refusal.UsernameTaken;
        }

        state.Execute("DELETE FROM names WHERE player = $0", player.Id);
        state.Execute("INSERT INTO names (name, player, look) VALUES ($0, $1, $2)", key, player.Id, look);
        player.Name = name;
        return null;
    }

    public static long? Owner(Transaction state, string name) =>
        state.Value("SELECT player FROM names WHERE name = $0", Catalogue.NameKey(name)) as long?;

    /// <summary>Who goes by this name now, whether he has chosen it or not.</summary>
    public static Profile? Bearer(Transaction state, string name)
    {
        var key = Catalogue.NameKey(name);
        return Profile.Find(state, Owner(state, name) ?? GivenTo(key, Catalogue.NameKey(GivenName.Start)) ?? 0) is { } found && Catalogue.NameKey(found.Name) == key ? found : null;
    }

    /// <summary>Who has the name, or will have it when he comes, without having chosen it.</summary>
    /// <param name="start">What such names begin with, in the form of this one.</param>
    private static int? GivenTo(string name, string start) =>
        name.StartsWith(start, StringComparison.Ordinal) && int.TryParse(name.AsSpan(start.Length), out var number) ? number : null;
}
