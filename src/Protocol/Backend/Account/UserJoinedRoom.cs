/*
 * Pairs room and user ids, both long although UserDto.id is int.
 */
namespace Fennow.Protocol.Backend.Account;

public sealed class UserJoinedRoom
{
    public long roomId;
    public long userId;
}
