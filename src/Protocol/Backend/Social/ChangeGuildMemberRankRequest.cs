/*
 * The body of GuildUpdateUser; a newRank left unset is MASTER, the zero member.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class ChangeGuildMemberRankRequest
{
    public long userId;
    public GuildRank newRank;
}
