/*
 * An event for a changed rank; it holds one rank, none to compare with.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class MemberRankUpdatedEventDto
{
    public long userId;
    public string name = "";
    public GuildRank rank;
}
