/*
 * The body of GuildJoin; JoinGuildResponse then tells how the player stands.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class JoinGuildRequest
{
    public long guildId;
}
