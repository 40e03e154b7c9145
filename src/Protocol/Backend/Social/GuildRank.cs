/*
 * Orders ranks from the top: the smaller the number, the higher the rank.
 */
namespace Fennow.Protocol.Backend.Social;

public enum GuildRank
{
    MASTER = 0,
    OFFICER = 1,
    MEMBER = 2,
}
