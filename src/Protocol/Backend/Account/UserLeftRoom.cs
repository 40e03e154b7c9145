/*
 * Names the room and the user who left, mirroring UserJoinedRoom.
 */
namespace Fennow.Protocol.Backend.Account;

public sealed class UserLeftRoom
{
    public long roomId;
    public long userId;
}
