/*
 * SearchGuildRequest sends the member's name as text; the other records hold the enum.
 */
namespace Fennow.Protocol.Backend.Social;

public enum GuildType
{
    PUBLIC = 0,
    PRIVATE = 1,
}
