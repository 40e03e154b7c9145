/*
 * Answers GuildJoin; the status tells a MEMBER from one still at WAITING_APPROVAL.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class JoinGuildResponse
{
    public GuildUserStatus status;
}
