/*
 * An event with the same single flag that GetGuildChestResponse gives on request.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildChestAddedEventDto
{
    public bool guildChest;
}
