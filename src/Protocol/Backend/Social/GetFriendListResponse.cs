/*
 * Answers both FriendsFull and FriendRequest; the list starts empty, not null.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GetFriendListResponse
{
    public List<FriendDto> friends = [];
}
