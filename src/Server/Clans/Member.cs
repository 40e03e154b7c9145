using Fennow.Protocol.Backend.Social;
using Fennow.Server.Storage;
using Microsoft.Data.Sqlite;

namespace Fennow.Server.Clans;

/// <summary>A player in his clan, as he was stored when he was read.</summary>
/// <param name="CountsFrom">When his trophies begin to count towards the objective, in milliseconds since 1970.</param>
/// <param name="HasChest">A clan chest waits for him.</param>
internal sealed record Member(int Id, long ClanId, GuildRank Rank, long CountsFrom, int Contribution, string Name, int Trophies, bool HasChest)
{
    private const string Select =
        "SELECT player, clan, rank, counts_from, contribution, name, trophies, has_clan_chest FROM members JOIN profiles USING (player)";

    /// <summary>The master and his officers: they answer applications.</summary>
    public bool IsLeader => Rank != GuildRank.MEMBER;

    public static Member? Find(Transaction state, long player) => state.Rows(Read, $"{Select} WHERE player = $0", player).FirstOrDefault();

    public static List<Member> AllOf(Transaction state, long clan) => state.Rows(Read, $"{Select} WHERE clan = $0", clan);

    private static Member Read(SqliteDataReader row) => new(
        row.GetInt32(0), row.GetInt64(1), (GuildRank)row.GetInt32(2), row.GetInt64(3), row.GetInt32(4),
        row.GetString(5), row.GetInt32(6), row.GetBoolean(7));
}
