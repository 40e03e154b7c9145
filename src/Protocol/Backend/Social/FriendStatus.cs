namespace Fennow.Protocol.Backend.Social;

/// <summary>How two players stand to each other, as one of them sees it.</summary>
public enum FriendStatus
{
    PENDING = 0,
    ACCEPTED = 1,
    REFUSED = 2,
    AWAITING = 3,
}
