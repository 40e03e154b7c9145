/*
 * Answers GuildChest with a flag only; opening goes through GuildOpenChest.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GetGuildChestResponse
{
    public bool guildChest;
}
