using Fennow.Server.Storage;

namespace Fennow.Server.Players;

/// <summary>What lists show of a player. It is written beside his document, so that no list has to read one.</summary>
public sealed record Profile(int Id, string Name, int Trophies)
{
    public static Profile Of(Player player) => new(player.Id, player.Name, player.Matches.Trophies);

    public static Profile? Find(Transaction state, long id) => state
        .Rows(row => new Profile((int)id, row.GetString(0), row.GetInt32(1)), "SELECT name, trophies FROM profiles WHERE player = $0", id)
        .FirstOrDefault();

    /// <summary>Saving a player does this; only who reads lists in the change that alters him has to do it earlier.</summary>
    public static void Write(Transaction state, Player player) => state.Execute(
        """
        INSERT INTO profiles (player, name, trophies) VALUES ($0, $1, $2)
        ON CONFLICT DO UPDATE SET name = $1, trophies = $2 WHERE name != $1 OR trophies != $2
        """,
        player.Id, player.Name, player.Matches.Trophies);
}
