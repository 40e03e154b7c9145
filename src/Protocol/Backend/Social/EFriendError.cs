namespace Fennow.Protocol.Backend.Social;

/// <summary>Why a friend request or its answer has failed. The names are the services' error codes.</summary>
public enum EFriendError
{
    UNKNOWN = 0,
    INVALID_USER = 1,
    USER_NOT_FOUND = 2,
    IMPOSSIBLE_RELATION_STATE = 3,
    INVALID_USER_ID = 4,
    RELATION_NOT_FOUND = 5,
    INVALID_RELATION_STATUS = 6,
    INVALID_STATUS = 7,
    ALREADY_SENT = 8,
    ALREADY_FRIEND = 9,
}
