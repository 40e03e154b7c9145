/*
 * Answers UpdateFriend with a flag only; the relation itself travels as FriendDto.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class UpdateFriendRelationResponse
{
    public bool success;
}
