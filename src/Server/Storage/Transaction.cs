using Fennow.Protocol.Json;
using Fennow.Server.Players;
using Microsoft.Data.Sqlite;

namespace Fennow.Server.Storage;

/// <summary>
/// What is stored, as one request sees it. The players that it hands out are the request's own until it ends: what is told
/// of them later is written down before. A change saves those that it has altered.
/// </summary>
public sealed class Transaction
{
    private readonly Connection connection;
    private readonly PlayerDocuments documents;
    private readonly PlayerCache? cache;
    private readonly Dictionary<int, (Player Player, string Document)> players = [];
    private readonly List<Action> afterwards = [];

    /// <param name="cache">For changes.</param>
    internal Transaction(Connection connection, PlayerDocuments documents, PlayerCache? cache = null) =>
        (this.connection, this.documents, this.cache) = (connection, documents, cache);

    public int Execute(string sql, params ReadOnlySpan<object?> values) => connection.Execute(sql, values);

    public object? Value(string sql, params ReadOnlySpan<object?> values) => connection.Value(sql, values);

    public List<T> Rows<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object?> values) =>
        connection.Rows(read, sql, values);

    /// <exception cref="InvalidDataException">The stored player cannot be read whole.</exception>
    public Player? Player(long id)
    {
        if (id is < 1 or > int.MaxValue)
        {
            return null;
        }

        if (players.TryGetValue((int)id, out var known))
        {
            return known.Player;
        }

        if (cache is not null && cache.Take((int)id, out var saved))
        {
            players.Add((int)id, saved);
            return documents.Checked(saved.Player);
        }

        if (Value("SELECT document FROM players WHERE id = $0", id) is not string document)
        {
            return null;
        }

        var player = documents.Read((int)id, document);
        players.Add(player.Id, (player, document));
        return documents.Checked(player);
    }

    public void Add(Player player)
    {
        Execute("INSERT INTO players (id, document) VALUES ($0, '')", player.Id);
        players.Add(player.Id, (player, ""));
    }

    /// <summary>For what others may only hear of once it is stored.</summary>
    public void AfterCommit(Action tell) => afterwards.Add(tell);

    internal void SavePlayers()
    {
        List<(Player Player, string Document)> saved = [];
        foreach (var (player, before) in players.Values)
        {
            var document = JSonConverter.ToJSon(player);
            if (document != before)
            {
                Execute("UPDATE players SET document = $1 WHERE id = $0", player.Id, document);
                Profile.Write(this, player);
            }

            saved.Add((player, document));
        }

        // Only now: a failure undoes them all.
        saved.ForEach(known => cache?.PutBack(known.Player, known.Document));
    }

    internal void TellOthers() => afterwards.ForEach(tell => tell());
}
