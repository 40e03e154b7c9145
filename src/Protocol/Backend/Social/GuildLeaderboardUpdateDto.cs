/*
 * Pairs a clan's id with its average ranking points, as GuildDto has them.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildLeaderboardUpdateDto
{
    public long id;
    public int avgRankingPoints;
}
