/*
 * An event for a deleted clan; it names a user, not the clan.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildDeletedEventDto
{
    public long userId;
}
