/*
 * Answers GuildStatus with one entry per clan, refusals and kicks included.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GetUserGuildStatusResponse
{
    public List<GuildUserStatusDto> guildStatus = [];
}
