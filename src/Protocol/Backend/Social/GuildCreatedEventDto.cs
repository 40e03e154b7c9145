/*
 * An event that joins a new clan's number, name and icon with a user.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildCreatedEventDto
{
    public long guildId;
    public string guildName = "";
    public long userId;
    public string userName = "";
    public int icon;
}
