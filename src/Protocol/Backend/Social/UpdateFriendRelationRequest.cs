/*
 * The body of UpdateFriend; a newStatus left unset is PENDING, the zero member.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class UpdateFriendRelationRequest
{
    public long targetUserId;
    public FriendStatus newStatus;
}
