/*
 * The body of GuildKickUser, whose address does not name the member.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class KickOutGuildMemberRequest
{
    public long userId;
}
