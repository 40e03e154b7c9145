/*
 * The body of AddFriend: it names the other player by number and name.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class AddFriendRequest
{
    public long targetUserId;
    public string userName = "";
}
