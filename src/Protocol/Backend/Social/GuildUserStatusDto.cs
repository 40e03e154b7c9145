namespace Fennow.Protocol.Backend.Social;

public sealed class GuildUserStatusDto
{
    public long guildId;
    public GuildUserStatus status;

    /// <summary>Seconds until a clan that has refused or kicked the player takes their request again.</summary>
    public long remainingTime;
}
