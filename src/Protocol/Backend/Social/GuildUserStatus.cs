/*
 * How a player stands to a clan; a status left unset is WAITING_APPROVAL.
 */
namespace Fennow.Protocol.Backend.Social;

public enum GuildUserStatus
{
    WAITING_APPROVAL = 0,
    REFUSED = 1,
    KICKED = 2,
    MEMBER = 3,
}
