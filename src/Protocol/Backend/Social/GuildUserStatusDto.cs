namespace Fennow.Protocol.Backend.Social;

public sealed class GuildUserStatusDto
{
    public long guildId;
    public GuildUserStatus status;
}
