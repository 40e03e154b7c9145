/*
 * One entry of GuildDto.users: a player and how his request stands.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildUserDto
{
    public long userId;
    public string name = "";
    public GuildUserStatus status;
}
