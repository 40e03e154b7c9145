/*
 * The body of GuildApplication, answered with a GuildDto; accepted left unset is a no.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class ProcessGuildJoinRequest
{
    public long userId;
    public bool accepted;
}
