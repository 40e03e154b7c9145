/*
 * Answers GuildLeaderboardFormat with one page of clans, each a whole GuildDto.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GetGuildsLeaderboardResponse
{
    public int page;
    public int size;
    public long total;
    public List<GuildDto> data = [];
}
