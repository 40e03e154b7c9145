using Fennow.Protocol.Backend.Social;
using Fennow.Server.Storage;
using Microsoft.Data.Sqlite;

namespace Fennow.Server.Clans;

/// <summary>A clan as it was stored when it was read.</summary>
/// <param name="Minimum">The trophies that it asks of whoever joins.</param>
/// <param name="Average">Of its members' trophies.</param>
/// <param name="Size">The number of its members.</param>
/// <param name="Trophies">Towards the objective of <paramref name="Period"/>, as are its members' contributions.</param>
/// <param name="Donation">The cards that its members have given.</param>
internal sealed record Clan(
    long Id, string Name, string Description, int Icon, GuildType Type, int Minimum, int Location,
    int Average, int Size, int Trophies, long Period, int Donation)
{
    public static Clan? Find(Transaction state, long id) => Select(state, "WHERE id = $0", id).FirstOrDefault();

    public static Clan? Of(Transaction state, long player) =>
        Select(state, "WHERE id = (SELECT clan FROM members WHERE player = $0)", player).FirstOrDefault();

    /// <param name="clauses">What follows the table's name in the statement; what players send goes into the values.</param>
    public static List<Clan> Select(Transaction state, string clauses, params ReadOnlySpan<object?> values) => state.Rows(
        Read,
        $"SELECT id, name, description, icon, type, minimum, location, average, size, trophies, period, donation FROM clans {clauses}",
        values);

    private static Clan Read(SqliteDataReader row) => new(
        row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetInt32(3), (GuildType)row.GetInt32(4), row.GetInt32(5), row.GetInt32(6),
        row.GetInt32(7), row.GetInt32(8), row.GetInt32(9), row.GetInt64(10), row.GetInt32(11));
}
