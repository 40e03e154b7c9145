/*
 * One row of GetGuildMembersLeaderboardResponse.data; it has a contribution, which GuildMemberDto
 * lacks.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildMemberLeaderboardDto
{
    public long userId;
    public string name = "";
    public GuildRank rank;
    public int rankingPoints;
    public int contribution;
}
