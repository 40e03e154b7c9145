/*
 * Answers GuildMemberLeaderboardFormat with one page of rows and the numbers for paging.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GetGuildMembersLeaderboardResponse
{
    public int page;
    public int size;
    public long total;
    public List<GuildMemberLeaderboardDto> data = [];
}
